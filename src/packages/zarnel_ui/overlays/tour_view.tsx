import { StyleSheet } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";
import type { Overlay } from "./open_overlays";
import { Inside, useShown } from "./overlay_parts";

/** A tour has the whole screen, and draws on the page below as it likes. */
export function TourView({ overlay }: { overlay: Overlay }) {
  const shown = useShown(overlay, 250);
  const fading = useAnimatedStyle(() => ({ opacity: shown.get() }));
  return (
    <Animated.View style={[StyleSheet.absoluteFill, fading]}>
      <Inside overlay={overlay} />
    </Animated.View>
  );
}
