import type { ViewProps } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";
import { roomForSnackbar } from "./room_for_snackbar";

/** What can be tapped at the foot of a page. It moves up while a snackbar is there. */
export function AboveSnackbar({ style, ...props }: ViewProps) {
  const moved = useAnimatedStyle(() => ({
    transform: [{ translateY: -roomForSnackbar.get() }],
  }));
  return <Animated.View {...props} style={[style, moved]} />;
}
