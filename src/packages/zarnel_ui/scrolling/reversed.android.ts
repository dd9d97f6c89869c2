import type { ViewStyle } from "react-native";

const upsideDown: ViewStyle = { transform: [{ scale: -1 }] };

/**
 * Makes a scrolling view begin at its bottom, so that nothing moves when it grows at its top. The
 * phone has no such view: this one stands on its head, and its rows stand on theirs.
 */
export const reversed = {
  sign: 1,
  // Keeps the scroll bar on its side.
  page: { style: upsideDown, isInvertedVirtualizedList: true },
  /** For what holds rows, from the top one to the bottom one. */
  rows: { flexDirection: "column-reverse" } satisfies ViewStyle as ViewStyle,
  /** For each of them. */
  row: upsideDown,
};
