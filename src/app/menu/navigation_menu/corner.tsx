import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { AboveSnackbar } from "@/packages/zarnel_ui/overlays/above_snackbar";
import { material } from "@/packages/zarnel_ui/tokens/material";

/**
 * The lower corner of a page. It stands before the page's content: who goes through the page with keys or a
 * screen reader doesn't have to pass an endless list.
 */
export function Corner({ children }: { children: ReactNode }) {
  return <AboveSnackbar style={styles.corner}>{children}</AboveSnackbar>;
}

const { margin } = material.floatingButton;
/** The space between two buttons. */
export const cornerGap = 8;

const styles = StyleSheet.create({
  corner: {
    position: "absolute",
    zIndex: 1,
    right: margin,
    bottom: margin,
    alignItems: "center",
    gap: cornerGap,
    pointerEvents: "box-none",
  },
});
