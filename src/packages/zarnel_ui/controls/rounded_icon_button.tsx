import { StyleSheet } from "react-native";
import { Tappable } from "../tappable";
import { zarnelColorsPalette } from "../tokens/colors";
import { ZIcon } from "../z_icon";

interface RoundedIconButtonProps {
  icon: number;
  /** Tells screen readers what the button does. */
  label: string;
  onTap?: () => void;
  iconSize?: number;
  iconColor?: string;
}

export function RoundedIconButton({
  icon,
  label,
  onTap,
  iconSize,
  iconColor,
}: RoundedIconButtonProps) {
  return (
    <Tappable label={label} onPress={onTap} style={styles.box}>
      <ZIcon icon={icon} size={iconSize} color={iconColor} />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  box: {
    alignSelf: "center",
    padding: 10,
    borderWidth: 1,
    borderColor: zarnelColorsPalette.divider,
    borderRadius: 4,
  },
});
