import { StyleSheet, View } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { OutlinedBoxButton } from "../buttons/outlined_box_button";
import { icons } from "../icons";
import { ZText } from "../z_text";

interface IncrementDecrementWidgetProps {
  /** Gets the new index. Without it both buttons are off. */
  onChanged?: (index: number) => void;
  options: readonly unknown[];
  currentIndex: number;
  /** The text of the current option. */
  label: string;
}

export function IncrementDecrementWidget({
  onChanged,
  options,
  currentIndex,
  label,
}: IncrementDecrementWidgetProps) {
  const step = (by: number) => onChanged && (() => onChanged(currentIndex + by));
  return (
    <View style={styles.row}>
      <View style={styles.half}>
        <OutlinedBoxButton
          icon={icons.minus}
          label={lookup("decrease")}
          isDisabled={currentIndex === 0}
          onTap={step(-1)}
        />
      </View>
      <ZText type="titleSmall" aria-live="polite" style={styles.label}>
        {label}
      </ZText>
      <View style={styles.half}>
        <OutlinedBoxButton
          icon={icons.add}
          label={lookup("increase")}
          isDisabled={currentIndex >= options.length - 1}
          onTap={step(1)}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  half: { flexGrow: 1 },
  label: { flexShrink: 1, textAlign: "center" },
});
