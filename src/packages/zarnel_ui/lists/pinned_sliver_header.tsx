import type { ReactNode } from "react";
import { View } from "react-native";

/** A bar of fixed height, for the `bar` of a `ScrollPage`. */
export function PinnedSliverHeader({ height, children }: { height: number; children: ReactNode }) {
  return <View style={{ height }}>{children}</View>;
}
