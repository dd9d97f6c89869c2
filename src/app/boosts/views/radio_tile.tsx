/*
 * Draws one choice of a radio group as a bordered tile that unfolds its content when chosen. It
 * keeps no state: the parent holds the group's value.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";

interface RadioTileProps<Value> {
  value: Value;
  groupValue: Value | undefined;
  onChanged: (value: Value) => void;
  label: ReactNode;
  /** Shown while the tile is chosen. */
  children?: ReactNode;
}

export function RadioTile<Value>({ children, ...choice }: RadioTileProps<Value>) {
  // The comparison is by identity, so values should be strings or other primitives. An undefined
  // group value leaves such tiles unselected.
  const isSelected = choice.value === choice.groupValue;
  // The children are unmounted when another tile is chosen, and lose any state of their own.
  return (
    <View style={[styles.tile, isSelected && styles.selected]}>
      <RadioButton {...choice} isFullWidth />
      {isSelected && children}
    </View>
  );
}

const styles = StyleSheet.create({
  tile: {
    minHeight: 70,
    justifyContent: "center",
    paddingHorizontal: 4,
    paddingVertical: 8,
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: 8,
  },
  selected: { borderColor: colors.secondary, backgroundColor: colors.orangeTint },
});
