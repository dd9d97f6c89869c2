import type { ReactNode } from "react";
import { View } from "react-native";

/** A bar of fixed height among a list's `stickyRows`. */
export function PinnedSliverHeader({ height, children }: { height: number; children: ReactNode }) {
  return <View style={{ height }}>{children}</View>;
}
