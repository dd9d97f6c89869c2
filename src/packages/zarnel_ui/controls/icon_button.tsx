import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { Tappable } from "../tappable";
import { material } from "../tokens/material";
import { ZIcon } from "../z_icon";

export interface IconButtonProps {
  icon: number;
  /** Tells screen readers what the button does. */
  label: string;
  onPress?: () => void;
  size?: number;
  color?: string;
  rippleColor?: string;
  isDisabled?: boolean;
  /** A touch still counts so far beyond the edge. */
  hitSlop?: number;
  style?: StyleProp<ViewStyle>;
}

export function IconButton({
  icon,
  label,
  onPress,
  size,
  color,
  rippleColor,
  isDisabled = false,
  hitSlop,
  style,
}: IconButtonProps) {
  return (
    <Tappable
      label={label}
      onPress={onPress}
      disabled={isDisabled}
      hitSlop={hitSlop}
      rippleColor={rippleColor}
      style={[styles.area, isDisabled && styles.disabled, style]}
    >
      <ZIcon icon={icon} size={size} color={color} />
    </Tappable>
  );
}

const { size } = material.iconButton;

const styles = StyleSheet.create({
  area: {
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: "center",
    justifyContent: "center",
  },
  disabled: { opacity: 0.38 },
});
