import { KeyboardAvoidingView, StyleSheet } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { grey, withOpacity } from "../tokens/colors";
import { material } from "../tokens/material";
import { SnackbarRoom } from "./above_snackbar";
import type { Overlay } from "./open_overlays";
import { Inside, useShown, Veil } from "./overlay_parts";

const { marginHorizontal, marginVertical, minWidth, fadeMs } = material.dialog;

/** The dialog stands in the middle of the screen. */
export function DialogView({ overlay }: { overlay: Overlay }) {
  const { top, bottom } = useSafeAreaInsets();
  const shown = useShown(overlay, fadeMs);
  const fading = useAnimatedStyle(() => ({ opacity: shown.get() }));
  return (
    <>
      <Veil overlay={overlay} shown={shown} color={withOpacity(grey[800], 0.4)} />
      <KeyboardAvoidingView behavior="padding" style={[styles.place, { paddingTop: top }]}>
        <Animated.View style={[styles.dialog, { marginBottom: marginVertical + bottom }, fading]}>
          <Inside overlay={overlay} />
        </Animated.View>
        <SnackbarRoom />
      </KeyboardAvoidingView>
    </>
  );
}

const styles = StyleSheet.create({
  place: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: marginHorizontal,
    pointerEvents: "box-none",
  },
  dialog: { flexShrink: 1, minWidth, maxWidth: "100%", marginTop: marginVertical },
});
