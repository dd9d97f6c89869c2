import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import Animated from "react-native-reanimated";
import { zarnelColorsPalette as colors } from "../tokens/colors";
import { sweep } from "../tokens/gradients";

interface ShimmerEffectProps {
  /** Size and corners of the shape. */
  style: StyleProp<ViewStyle>;
  color?: string;
  highlight?: string;
}

/** A shape over which a light passes, in place of what is still loading. */
export function ShimmerEffect({
  style,
  color = colors.grey200,
  highlight = colors.grey100,
}: ShimmerEffectProps) {
  return (
    <View aria-hidden style={[styles.shape, { backgroundColor: color }, style]}>
      <Animated.View style={[StyleSheet.absoluteFill, sweep(highlight), light]} />
    </View>
  );
}

const light = {
  animationName: {
    from: { transform: [{ translateX: "-100%" }] },
    to: { transform: [{ translateX: "100%" }] },
  },
  animationDuration: "1500ms",
  animationIterationCount: "infinite",
  animationTimingFunction: "linear",
} as const;

const styles = StyleSheet.create({ shape: { overflow: "hidden" } });
