import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { icons } from "../icons";
import { Tappable } from "../tappable";
import { grey, zarnelColorsPalette } from "../tokens/colors";
import { ZIcon } from "../z_icon";

interface EditIconButtonProps {
  onTap?: () => void;
  /** Tells screen readers what is edited. */
  label?: string;
  padding?: number;
  borderColor?: string;
  borderWidth?: number;
  iconColor?: string;
  iconSize?: number;
  isDisabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The pencil in a box. */
export function EditIconButton({
  onTap,
  label = lookup("edit"),
  padding = 8,
  borderColor = zarnelColorsPalette.secondary,
  borderWidth = 2,
  iconColor = grey[800],
  iconSize = 18,
  isDisabled = false,
  style,
}: EditIconButtonProps) {
  const isOff = isDisabled || !onTap;
  return (
    <Tappable
      label={label}
      onPress={onTap}
      disabled={isOff}
      hitSlop={4}
      style={[styles.box, { padding, borderColor, borderWidth }, isOff && styles.off, style]}
    >
      <ZIcon icon={icons.pencil} size={iconSize} color={iconColor} />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  box: { borderRadius: 4, alignSelf: "center" },
  off: { opacity: 0.5 },
});
