import type { ViewStyle } from "react-native";

/**
 * Makes a scrolling view begin at its bottom, so that nothing moves when it grows at its top. The
 * browser has this built in, and counts from there in negative numbers.
 */
export const reversed = {
  sign: -1,
  page: { style: { flexDirection: "column-reverse" } satisfies ViewStyle },
  /** The view around the rows gets this, to have them from the top one to the bottom one. */
  rows: {} satisfies ViewStyle as ViewStyle,
  /** Each row gets this. */
  row: {} satisfies ViewStyle as ViewStyle,
};
