import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { material } from "@/packages/zarnel_ui/tokens/material";

/** The lower corner of a page, above the phone's own buttons. */
export function Corner({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return <View style={[styles.corner, { bottom: margin + bottom }]}>{children}</View>;
}

const { margin } = material.floatingButton;

const styles = StyleSheet.create({
  corner: {
    position: "absolute",
    right: margin,
    alignItems: "center",
    gap: 8,
    pointerEvents: "box-none",
  },
});
