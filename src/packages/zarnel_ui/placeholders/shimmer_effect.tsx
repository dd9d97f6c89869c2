import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { MovingView, moves } from "../motion/moving_view";
import { zarnelColorsPalette as colors } from "../tokens/colors";
import { sweep } from "../tokens/gradients";

interface ShimmerEffectProps {
  /** For the size and the corners of the shape. */
  style: StyleProp<ViewStyle>;
  color?: string;
  highlight?: string;
  /** Set while nothing is on its way yet. */
  isStill?: boolean;
}

/** A light passes over the shape while the content is on its way. */
export function ShimmerEffect({
  style,
  color = colors.grey200,
  highlight = colors.grey100,
  isStill = false,
}: ShimmerEffectProps) {
  return (
    <View aria-hidden style={[styles.shape, { backgroundColor: color }, style]}>
      <MovingView
        motion={isStill ? undefined : passing}
        style={[StyleSheet.absoluteFill, sweep(highlight)]}
      />
    </View>
  );
}

const passing = moves({
  frames: { from: { transform: "translateX(-100%)" }, to: { transform: "translateX(100%)" } },
  ms: 1500,
});

const styles = StyleSheet.create({ shape: { overflow: "hidden" } });
