import { useEffect } from "react";
import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import Animated, { FadeIn, FadeOut, withTiming } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Tappable } from "../tappable";
import { material, shadow } from "../tokens/material";
import { zThemeData } from "../tokens/theme";
import { ZIcon } from "../z_icon";
import { ZText } from "../z_text";
import { roomForSnackbar } from "./room_for_snackbar";
import { type Snackbar, visibleSnackbar } from "./zarnel_snackbar";

/** The one place where snackbars appear: above the pages and above the keyboard. */
export function SnackbarHost() {
  const snackbar = useBlocState(visibleSnackbar);
  return (
    <KeyboardAvoidingView behavior="padding" style={[StyleSheet.absoluteFill, styles.place]}>
      {snackbar && <SnackbarView {...snackbar} />}
    </KeyboardAvoidingView>
  );
}

/** Lies over whatever a page has at its foot, so a tap or a swipe puts it away. */
function SnackbarView({ message, icon, action }: Snackbar) {
  const { bottom } = useSafeAreaInsets();
  const hide = () => visibleSnackbar.hide();
  useEffect(() => () => makeRoom(0), []);
  const press = () => {
    hide();
    action?.onPress();
  };
  return (
    <Animated.View
      entering={FadeIn.duration(material.snackbar.fadeMs)}
      exiting={FadeOut.duration(material.snackbar.fadeMs)}
      role="alert"
      aria-live="polite"
      onLayout={({ nativeEvent }) => makeRoom(nativeEvent.layout.height + marginBottom)}
      style={[styles.box, { marginBottom: marginBottom + bottom }]}
    >
      <View
        onStartShouldSetResponder={() => true}
        onResponderRelease={hide}
        onResponderTerminate={hide}
        style={styles.message}
      >
        {icon && <ZIcon icon={icon.codePoint} color={icon.color} size={17} />}
        <ZText style={styles.text}>{message}</ZText>
      </View>
      {action && (
        <Tappable onPress={press} hitSlop={12} style={styles.action}>
          <ZText style={zThemeData.snackbarTheme.action}>{action.label}</ZText>
        </Tappable>
      )}
    </Animated.View>
  );
}

const makeRoom = (height: number) =>
  roomForSnackbar.set(withTiming(height, { duration: material.snackbar.fadeMs }));

const { marginHorizontal, marginBottom, paddingHorizontal, paddingVertical, elevation } =
  material.snackbar;

const styles = StyleSheet.create({
  place: { justifyContent: "flex-end", pointerEvents: "box-none" },
  box: {
    ...zThemeData.snackbarTheme.container,
    ...shadow(elevation),
    flexDirection: "row",
    alignItems: "center",
    marginHorizontal,
    paddingRight: paddingHorizontal,
  },
  message: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingVertical,
    paddingLeft: paddingHorizontal,
  },
  text: { ...zThemeData.snackbarTheme.content, flex: 1 },
  action: { margin: -8, marginLeft: 2, padding: 8, borderRadius: 4 },
});
