import { StyleSheet } from "react-native";
import { Tappable } from "../tappable";
import { zarnelColorsPalette as colors, grey } from "../tokens/colors";
import { ZText } from "../z_text";
import { chipShape } from "./chip_shape";

interface ActionChipProps {
  label: string;
  onTap: () => void;
  isSelected: boolean;
}

function ActionChip({
  label,
  onTap,
  isSelected,
  selectedColor,
}: ActionChipProps & { selectedColor: string }) {
  return (
    <Tappable
      role="checkbox"
      aria-checked={isSelected}
      onPress={onTap}
      hitSlop={6}
      style={[chipShape, { backgroundColor: isSelected ? selectedColor : colors.grey200 }]}
    >
      <ZText type="labelLarge" style={styles.label}>
        {label}
      </ZText>
    </Tappable>
  );
}

function PositiveActionChip(props: ActionChipProps) {
  return <ActionChip {...props} selectedColor={colors.successLight} />;
}

function NegativeActionChip(props: ActionChipProps) {
  return <ActionChip {...props} selectedColor={colors.errorLight} />;
}

/** A remark to choose for a review: `<ReviewActionChip.positive label="Quick answers" … />` */
export const ReviewActionChip = { positive: PositiveActionChip, negative: NegativeActionChip };

const styles = StyleSheet.create({ label: { color: grey[800], fontWeight: "500" } });
