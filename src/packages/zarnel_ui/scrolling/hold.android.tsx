import { useImperativeHandle, useState } from "react";
import { View } from "react-native";
import type { HoldProps } from "./hold_props";

/** This lies below everything that is scrolled, and is still exact to a tenth of a pixel. */
const farBelow = 1_000_000;

/**
 * What a scrolling view holds on to: its first child. The phone keeps that one where it is on the
 * screen, with `maintainVisibleContentPosition`, so moving it scrolls the view, without a jump and
 * while a finger or its swing goes on scrolling.
 */
export function Hold({ ref }: HoldProps) {
  const [top, setTop] = useState(farBelow);
  useImperativeHandle(ref, () => ({ moveBy: (distance) => setTop((top) => top + distance) }), []);
  return <View collapsable={false} style={{ position: "absolute", top }} />;
}
