import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Tappable } from "../tappable";
import { material } from "../tokens/material";
import { zThemeData } from "../tokens/theme";
import { ZText } from "../z_text";

interface RadioButtonProps<Value> {
  groupValue: Value | undefined;
  value: Value;
  /** Without it the choice can't be made. */
  onChanged?: (value: Value) => void;
  /** A text, or a `ZText` in another style. */
  label: ReactNode;
  /** The label takes all the room there is, and can be tapped all over. */
  isFullWidth?: boolean;
}

/** A choice with its label; put those that belong together into a view of the role "radiogroup". */
export function RadioButton<Value>({
  groupValue,
  value,
  onChanged,
  label,
  isFullWidth = false,
}: RadioButtonProps<Value>) {
  const isSelected = value === groupValue;
  const color = zThemeData.radioTheme.fillColor({ selected: isSelected });
  return (
    <Tappable
      role="radio"
      aria-checked={isSelected}
      onPress={onChanged && (() => onChanged(value))}
      hitSlop={2}
      style={[styles.row, isFullWidth && styles.wideRow]}
    >
      <View style={styles.radio}>
        <View style={[styles.ring, { borderColor: color }]}>
          {isSelected && <View style={[styles.dot, { backgroundColor: color }]} />}
        </View>
      </View>
      <View style={[styles.label, isFullWidth && styles.wideLabel]}>
        {typeof label === "string" ? <ZText>{label}</ZText> : label}
      </View>
    </Tappable>
  );
}

const { size, dot, stroke, tapSize } = material.radio;

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    maxWidth: "100%",
    borderRadius: 4,
  },
  wideRow: { alignSelf: "stretch" },
  radio: { width: tapSize, height: tapSize, alignItems: "center", justifyContent: "center" },
  ring: {
    width: size,
    height: size,
    borderRadius: size / 2,
    borderWidth: stroke,
    alignItems: "center",
    justifyContent: "center",
  },
  dot: { width: dot, height: dot, borderRadius: dot / 2 },
  // Long labels of neighbours stay apart.
  label: { flexShrink: 1, paddingRight: 8, paddingVertical: 4 },
  wideLabel: { flexGrow: 1 },
});
