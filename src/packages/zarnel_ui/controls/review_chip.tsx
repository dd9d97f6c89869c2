import { StyleSheet, View } from "react-native";
import { zarnelColorsPalette as colors, grey } from "../tokens/colors";
import { ZText } from "../z_text";
import { chipShape } from "./chip_shape";

interface ReviewChipProps {
  label: string;
  /** Counts how often the remark was made. Shown from two on. */
  count?: number;
}

interface Look {
  backgroundColor: string;
  indicatorColor: string;
}

function Chip({ label, count = 0, backgroundColor, indicatorColor }: ReviewChipProps & Look) {
  return (
    <View style={[chipShape, styles.chip, { backgroundColor }]}>
      <ZText type="labelLarge" style={styles.label}>
        {label}
      </ZText>
      {count > 1 && <ReviewChipIndicator text={String(count)} color={indicatorColor} />}
    </View>
  );
}

function ReviewChipIndicator({ text, color }: { text: string; color: string }) {
  return (
    <View style={[styles.indicator, { backgroundColor: color }]}>
      <ZText type="bodySmall" style={styles.count}>
        {text}
      </ZText>
    </View>
  );
}

function PositiveChip(props: ReviewChipProps) {
  return <Chip {...props} backgroundColor={colors.successLight} indicatorColor={colors.success} />;
}

function NegativeChip(props: ReviewChipProps) {
  return <Chip {...props} backgroundColor={colors.errorLight} indicatorColor={colors.error} />;
}

export const ReviewChip = { positive: PositiveChip, negative: NegativeChip };

const styles = StyleSheet.create({
  chip: { gap: 8 },
  label: { flexShrink: 1, color: grey[800], fontWeight: "500" },
  indicator: { borderRadius: 100, paddingHorizontal: 9, paddingVertical: 3 },
  count: { color: colors.white },
});
