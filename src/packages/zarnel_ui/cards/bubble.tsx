import { PixelRatio, StyleSheet, View } from "react-native";
import { zarnelColorsPalette } from "../tokens/colors";
import { resized } from "../tokens/text_theme";
import { ZText } from "../z_text";

interface BubbleProps {
  count: number;
  fontSize: number;
  isCircle: boolean;
  backgroundColor: string;
  textColor?: string;
}

export function Bubble({
  count,
  fontSize,
  isCircle,
  backgroundColor,
  textColor = zarnelColorsPalette.white,
}: BubbleProps) {
  const text = resized("bodyLarge", fontSize);
  const height = Number(text.lineHeight) * PixelRatio.getFontScale() + 2 * padding;
  const round = { minWidth: height, borderRadius: height / 2 };
  const shape = isCircle ? [styles.circle, round] : count > 9 ? styles.box : styles.boxOfOneDigit;
  return (
    <View style={[styles.bubble, shape, { backgroundColor }]}>
      <ZText numberOfLines={1} style={[text, styles.count, { color: textColor }]}>
        {count}
      </ZText>
    </View>
  );
}

const padding = 3;

const styles = StyleSheet.create({
  bubble: {
    alignItems: "center",
    justifyContent: "center",
    alignSelf: "center",
    paddingVertical: padding,
  },
  circle: { paddingHorizontal: padding },
  box: { paddingHorizontal: padding, borderRadius: 8 },
  boxOfOneDigit: { paddingHorizontal: 6.5, borderRadius: 8 },
  count: { fontWeight: "700" },
});
