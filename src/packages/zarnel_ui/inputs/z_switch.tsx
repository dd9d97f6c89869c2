import type { ReactNode } from "react";
import { Pressable, type StyleProp, StyleSheet, Switch, View, type ViewStyle } from "react-native";
import { withOpacity } from "../tokens/colors";
import { zThemeData } from "../tokens/theme";

interface ZSwitchProps {
  /** Tells screen readers what is switched. */
  label: string;
  value: boolean;
  /** Without it the switch is fixed. */
  onChanged?: (value: boolean) => void;
  /** The switch stands before what belongs to it. */
  isFirst?: boolean;
  style?: StyleProp<ViewStyle>;
  /** What belongs to the switch. A tap on it switches as well. */
  children: ReactNode;
}

export function ZSwitch({
  label,
  value,
  onChanged,
  isFirst = false,
  style,
  children,
}: ZSwitchProps) {
  const trackWhen = (selected: boolean) =>
    withOpacity(trackColor({ selected }), onChanged ? 1 : 0.5);
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={onChanged && (() => onChanged(!value))}
      style={[styles.row, isFirst && styles.reversed, !onChanged && styles.fixed, style]}
    >
      <View style={styles.content}>{children}</View>
      <Switch
        {...inBrowser}
        accessibilityLabel={label} // On Android this view forgets `aria-label`.
        value={value}
        disabled={!onChanged}
        onValueChange={onChanged}
        thumbColor={thumbColor}
        trackColor={{ true: trackWhen(true), false: trackWhen(false) }}
      />
    </Pressable>
  );
}

const { thumbColor, trackColor } = zThemeData.switchTheme;

/**
 * react-native-web has a colour of its own for the thumb, which React Native doesn't know. And a click on the
 * switch isn't one on the row, too.
 */
const inBrowser: object = {
  activeThumbColor: thumbColor,
  onClick: (event: { stopPropagation(): void }) => event.stopPropagation(),
};

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 16, minHeight: 40 },
  reversed: { flexDirection: "row-reverse" },
  fixed: { cursor: "auto" },
  content: { flex: 1 },
});
