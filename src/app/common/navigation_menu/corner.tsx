import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { roomForSnackbar } from "@/packages/zarnel_ui/overlays/room_for_snackbar";
import { material } from "@/packages/zarnel_ui/tokens/material";

/** The lower corner of a page, above the phone's own buttons and a snackbar. */
export function Corner({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  const moved = useAnimatedStyle(() => ({
    transform: [{ translateY: -roomForSnackbar.get() }],
  }));
  return (
    <Animated.View style={[styles.corner, { bottom: margin + bottom }, moved]}>
      {children}
    </Animated.View>
  );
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
