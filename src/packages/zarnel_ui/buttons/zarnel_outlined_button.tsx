import { zarnelColorsPalette as colors } from "../tokens/colors";
import { material } from "../tokens/material";
import { buttonThemes } from "../tokens/theme";
import { type ButtonProps, ButtonSurface } from "./button_surface";

interface ZarnelOutlinedButtonProps extends ButtonProps {
  /** A border colour given draws a thinner border than the theme's orange one. */
  borderColor?: string;
  foregroundColor?: string;
  /** Draws border and label in red. */
  isSelected?: boolean;
  /** The button is as wide as its label. Otherwise it fills the width. */
  isCompact?: boolean;
  isSmall?: boolean;
}

const theme = buttonThemes.outlinedButtonTheme;

export function ZarnelOutlinedButton({
  borderColor,
  foregroundColor,
  isSelected = false,
  ...button
}: ZarnelOutlinedButtonProps) {
  const disabled = button.isDisabled || button.isLoading || !button.onPress;
  const labelColor = disabled ? theme.disabledLabelColor : theme.label.color;
  const border = borderColor
    ? { borderWidth: 1, borderColor: isSelected ? colors.error : borderColor }
    : { borderColor: theme.borderColor({ disabled }) };
  return (
    <ButtonSurface
      {...button}
      labelStyle={{
        ...theme.label,
        color: isSelected ? colors.error : (foregroundColor ?? labelColor),
      }}
      spinnerColor={colors.secondary}
      rippleColor={material.ripple.dark}
      look={[theme.container, border]}
    />
  );
}
