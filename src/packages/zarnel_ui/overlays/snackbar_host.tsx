import { StyleSheet, View } from "react-native";
import Animated, { FadeIn, FadeOut } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Tappable } from "../tappable";
import { material, shadow } from "../tokens/material";
import { zThemeData } from "../tokens/theme";
import { ZIcon } from "../z_icon";
import { ZText } from "../z_text";
import { visibleSnackbar } from "./zarnel_snackbar";

/** The one place above the pages where snackbars appear. */
export function SnackbarHost() {
  const snackbar = useBlocState(visibleSnackbar);
  const { bottom } = useSafeAreaInsets();
  if (!snackbar) return null;
  const { message, icon, action } = snackbar;

  const press = () => {
    visibleSnackbar.hide();
    action?.onPress();
  };

  return (
    <View style={[styles.place, { bottom }]}>
      <Animated.View
        entering={FadeIn.duration(material.snackbar.fadeMs)}
        exiting={FadeOut.duration(material.snackbar.fadeMs)}
        role="alert"
        aria-live="polite"
        style={styles.box}
      >
        {icon && <ZIcon icon={icon.codePoint} color={icon.color} size={17} />}
        <ZText style={styles.message}>{message}</ZText>
        {action && (
          <Tappable onPress={press} hitSlop={12} style={styles.action}>
            <ZText style={zThemeData.snackbarTheme.action}>{action.label}</ZText>
          </Tappable>
        )}
      </Animated.View>
    </View>
  );
}

const { marginHorizontal, marginBottom, paddingHorizontal, paddingVertical, elevation } =
  material.snackbar;

const styles = StyleSheet.create({
  place: { position: "absolute", left: 0, right: 0, pointerEvents: "box-none" },
  box: {
    ...zThemeData.snackbarTheme.container,
    ...shadow(elevation),
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    marginHorizontal,
    marginBottom,
    paddingHorizontal,
    paddingVertical,
  },
  message: { ...zThemeData.snackbarTheme.content, flex: 1 },
  action: { margin: -8, padding: 8, borderRadius: 4 },
});
