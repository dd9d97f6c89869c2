import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AboveSnackbar } from "@/packages/zarnel_ui/overlays/above_snackbar";
import { material } from "@/packages/zarnel_ui/tokens/material";

/**
 * The lower corner of a page, above the phone's own buttons. It stands before the page's content: who
 * goes through the page with keys or a screen reader doesn't have to pass an endless list.
 */
export function Corner({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <AboveSnackbar style={[styles.corner, { bottom: margin + bottom }]}>{children}</AboveSnackbar>
  );
}

const { margin } = material.floatingButton;

const styles = StyleSheet.create({
  corner: {
    position: "absolute",
    zIndex: 1,
    right: margin,
    alignItems: "center",
    gap: 8,
    pointerEvents: "box-none",
  },
});
