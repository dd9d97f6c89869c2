import type { ViewStyle } from "react-native";

const upsideDown: ViewStyle = { transform: [{ scale: -1 }] };

/**
 * Makes a scrolling view begin at its bottom, so that nothing moves when it grows at its top. The
 * phone has no such view: this one stands on its head, and its rows stand on theirs.
 */
export const reversed = {
  sign: 1,
  // This keeps the scroll bar on its side.
  page: { style: upsideDown, isInvertedVirtualizedList: true },
  /** The view around the rows gets this, to have them from the top one to the bottom one. */
  rows: { flexDirection: "column-reverse" } satisfies ViewStyle as ViewStyle,
  /** Each row gets this. */
  row: upsideDown,
};
