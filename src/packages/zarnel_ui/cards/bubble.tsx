import { StyleSheet, View } from "react-native";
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
  const round = { minWidth: Number(text.lineHeight) + 6 };
  const shape = isCircle ? [styles.circle, round] : count > 9 ? styles.box : styles.boxOfOneDigit;
  return (
    <View style={[styles.bubble, shape, { backgroundColor }]}>
      <ZText numberOfLines={1} style={[text, styles.count, { color: textColor }]}>
        {count}
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: {
    alignItems: "center",
    justifyContent: "center",
    alignSelf: "center",
    maxWidth: 30,
    maxHeight: 30,
    paddingVertical: 3,
  },
  circle: { paddingHorizontal: 3, borderRadius: 15 },
  box: { paddingHorizontal: 3, borderRadius: 8 },
  boxOfOneDigit: { paddingHorizontal: 6.5, borderRadius: 8 },
  count: { fontWeight: "700" },
});
