import { StyleSheet } from "react-native";
import { Tappable } from "../tappable";
import { zarnelColorsPalette as colors, grey } from "../tokens/colors";
import { sizeBeside } from "../tokens/text_theme";
import { ZIcon } from "../z_icon";

interface OutlinedBoxButtonProps {
  icon: number;
  /** Screen readers say what the button does. */
  label: string;
  onTap?: () => void;
  isDisabled?: boolean;
}

export function OutlinedBoxButton({
  icon,
  label,
  onTap,
  isDisabled = false,
}: OutlinedBoxButtonProps) {
  const isOff = isDisabled || !onTap;
  return (
    <Tappable
      label={label}
      onPress={onTap}
      disabled={isOff}
      style={[styles.box, isOff && styles.off]}
    >
      <ZIcon icon={icon} size={sizeBeside("titleMedium")} color={grey[800]} />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: "center",
    borderWidth: 2,
    borderColor: colors.secondary,
    borderRadius: 4,
    paddingHorizontal: 16,
    paddingVertical: 16,
  },
  off: { opacity: 0.5 },
});
