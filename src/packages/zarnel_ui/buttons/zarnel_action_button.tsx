import { grey, zarnelColorsPalette } from "../tokens/colors";
import { material } from "../tokens/material";
import { buttonThemes } from "../tokens/theme";
import { type ButtonProps, ButtonSurface } from "./button_surface";

interface ZarnelActionButtonProps extends ButtonProps {
  backgroundColor?: string;
  /** Only a button with an icon keeps a colour of its own while it is disabled. */
  disabledBackgroundColor?: string;
  foregroundColor?: string;
  progressColor?: string;
  /** The button is as wide as its label. Otherwise it fills the width. */
  isCompact?: boolean;
  isSmall?: boolean;
  iconSize?: number;
}

const { container, label } = buttonThemes.filledButtonTheme;

export function ZarnelActionButton({
  backgroundColor = container.backgroundColor,
  disabledBackgroundColor,
  foregroundColor,
  progressColor = zarnelColorsPalette.white,
  ...button
}: ZarnelActionButtonProps) {
  const hasIcon = button.icon !== undefined;
  const ownDisabledColor = hasIcon ? disabledBackgroundColor : undefined;
  // A loading button keeps its colour: the spinner is white and would not show on the pale fill.
  const isDisabled = !button.isLoading && (button.isDisabled || !button.onPress);
  // The whole button is pale while disabled, so its label starts dark.
  const color = foregroundColor ?? (isDisabled && !ownDisabledColor ? grey.main : label.color);
  return (
    <ButtonSurface
      {...button}
      labelStyle={{ ...label, color }}
      spinnerColor={progressColor}
      rippleColor={material.ripple.light}
      look={[
        container,
        {
          backgroundColor: isDisabled
            ? (ownDisabledColor ?? material.disabled.fill)
            : backgroundColor,
        },
      ]}
    />
  );
}
