import { useEffect, useState } from "react";
import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { fadingIn, fadingOut } from "../motion/frames";
import { MovingView, moves } from "../motion/moving_view";
import { useLingering } from "../motion/use_lingering";
import { Tappable } from "../tappable";
import { material, shadow } from "../tokens/material";
import { zThemeData } from "../tokens/theme";
import { wrappingRow } from "../wrapping_row";
import { ZIcon } from "../z_icon";
import { ZText } from "../z_text";
import { roomForSnackbar } from "./room_for_snackbar";
import { type Snackbar, visibleSnackbar } from "./zarnel_snackbar";

/** The one place where snackbars appear: above the pages and above the keyboard. */
export function SnackbarHost() {
  const { last, isLeaving } = useLingering(useBlocState(visibleSnackbar), fadeMs);
  return (
    <KeyboardAvoidingView behavior="padding" style={[StyleSheet.absoluteFill, styles.place]}>
      {last && <SnackbarView {...last} isLeaving={isLeaving} />}
    </KeyboardAvoidingView>
  );
}

/** The snackbar lies over whatever a page has at its foot, so a tap or a swipe puts it away. */
function SnackbarView({ message, icon, action, isLeaving }: Snackbar & { isLeaving: boolean }) {
  const { bottom } = useSafeAreaInsets();
  const hide = () => visibleSnackbar.hide();
  const [height, setHeight] = useState(0);
  useEffect(() => {
    roomForSnackbar.set(isLeaving ? 0 : height);
    return () => roomForSnackbar.set(0);
  }, [isLeaving, height]);
  const press = () => {
    hide();
    action?.onPress();
  };
  return (
    <MovingView
      motion={isLeaving ? leaving : coming}
      role="alert"
      aria-live="polite"
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height + marginBottom)}
      style={[styles.box, isLeaving && styles.leaving, { marginBottom: marginBottom + bottom }]}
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
    </MovingView>
  );
}

const { marginHorizontal, marginBottom, paddingHorizontal, paddingVertical, elevation, fadeMs } =
  material.snackbar;

const coming = moves({ frames: fadingIn, ms: fadeMs, isOnce: true });
const leaving = moves({ frames: fadingOut, ms: fadeMs, isOnce: true });

const styles = StyleSheet.create({
  place: { justifyContent: "flex-end", pointerEvents: "box-none" },
  box: {
    ...zThemeData.snackbarTheme.container,
    ...shadow(elevation),
    ...wrappingRow.row,
    marginHorizontal,
    paddingRight: paddingHorizontal,
  },
  leaving: { pointerEvents: "none" },
  message: {
    ...wrappingRow.texts,
    minWidth: "60%",
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingVertical,
    paddingLeft: paddingHorizontal,
  },
  text: { ...zThemeData.snackbarTheme.content, flex: 1 },
  action: { marginVertical: 6, marginLeft: 2, marginRight: -8, padding: 8, borderRadius: 4 },
});
