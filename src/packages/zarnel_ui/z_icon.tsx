import { type StyleProp, StyleSheet, Text, type TextStyle } from "react-native";
import { icons } from "./icons";
import { grey } from "./tokens/colors";
import { material } from "./tokens/material";

const known = new Set<number>(Object.values(icons));

interface ZIconProps {
  /** Code point in the icon font: `icons.close`. */
  icon: number;
  size?: number;
  color?: string;
  /** What the icon says where no text stands beside it; without one it is mere decoration. */
  label?: string;
  style?: StyleProp<TextStyle>;
}

export function ZIcon({
  icon,
  size = material.iconSize,
  color = grey.main,
  label,
  style,
}: ZIconProps) {
  const reading = label
    ? ({ role: "img", "aria-label": label } as const)
    : ({ "aria-hidden": true, importantForAccessibility: "no" } as const);
  return (
    <Text
      {...reading}
      allowFontScaling={false}
      selectable={false}
      style={[
        styles.icon,
        { width: size, height: size, fontSize: size, lineHeight: size, color },
        style,
      ]}
    >
      {String.fromCodePoint(known.has(icon) ? icon : icons.unknown)}
    </Text>
  );
}

const styles = StyleSheet.create({
  icon: {
    fontFamily: "Zarnel",
    fontWeight: "400",
    includeFontPadding: false,
    textAlign: "center",
  },
});
