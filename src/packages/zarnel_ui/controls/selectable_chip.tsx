import { StyleSheet } from "react-native";
import { Tappable } from "../tappable";
import { zarnelColorsPalette as colors, grey, primary } from "../tokens/colors";
import { ZText } from "../z_text";
import { chipShape } from "./chip_shape";

interface SelectableChipProps {
  label: string;
  isSelected: boolean;
  onTap: () => void;
}

export function SelectableChip({ label, isSelected, onTap }: SelectableChipProps) {
  return (
    <Tappable
      role="checkbox"
      aria-checked={isSelected}
      onPress={onTap}
      hitSlop={6}
      style={[chipShape, styles.chip, isSelected && styles.selected]}
    >
      <ZText type="labelLarge" style={styles.label}>
        {label}
      </ZText>
    </Tappable>
  );
}

const styles = StyleSheet.create({
  chip: { backgroundColor: colors.white, borderWidth: 1, borderColor: colors.border },
  selected: { backgroundColor: primary[200], borderColor: primary.main },
  label: { color: grey[800], fontWeight: "500" },
});
