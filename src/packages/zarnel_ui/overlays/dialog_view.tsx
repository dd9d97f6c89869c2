import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { grey, withOpacity } from "../tokens/colors";
import { material } from "../tokens/material";
import { SnackbarRoom } from "./above_snackbar";
import type { Overlay } from "./open_overlays";
import { Inside, useShown, Veil } from "./overlay_parts";

const { marginHorizontal, marginVertical, fadeMs } = material.dialog;

/** The dialog stands in the middle of the screen. */
export function DialogView({ overlay }: { overlay: Overlay }) {
  const { top, bottom } = useSafeAreaInsets();
  const shown = useShown(overlay, fadeMs);
  const fading = useAnimatedStyle(() => ({ opacity: shown.get() }));
  return (
    <>
      <Veil overlay={overlay} shown={shown} color={withOpacity(grey[800], 0.4)} />
      <KeyboardAvoidingView behavior="padding" style={[styles.place, { paddingTop: top }]}>
        <View style={styles.row}>
          <Animated.View style={[styles.dialog, { marginBottom: marginVertical + bottom }, fading]}>
            <Inside overlay={overlay} />
          </Animated.View>
        </View>
        <SnackbarRoom />
      </KeyboardAvoidingView>
    </>
  );
}

const styles = StyleSheet.create({
  place: {
    flex: 1,
    justifyContent: "center",
    paddingHorizontal: marginHorizontal,
    pointerEvents: "box-none",
  },
  // In the column, React Native makes a dialog with a `ScrollView` as high as the screen.
  row: {
    flexShrink: 1,
    flexDirection: "row",
    pointerEvents: "box-none",
  },
  dialog: { flex: 1, marginTop: marginVertical },
});
