import { StyleSheet } from "react-native";
import { grey, zarnelColorsPalette } from "../tokens/colors";
import { material } from "../tokens/material";
import { textTheme } from "../tokens/text_theme";
import { buttonThemes } from "../tokens/theme";
import { type ButtonProps, ButtonSurface } from "./button_surface";

export interface ZarnelBottomButtonProps extends ButtonProps {
  /** Keeps the action while the button is disabled or loading. */
  isAlwaysTappable?: boolean;
}

const { container, label } = buttonThemes.filledButtonTheme;

export function ZarnelBottomButton(button: ZarnelBottomButtonProps) {
  const isDisabled = !button.isLoading && (button.isDisabled || !button.onPress);
  return (
    <ButtonSurface
      {...button}
      labelStyle={{ ...label, color: isDisabled ? grey.main : label.color }}
      spinnerColor={zarnelColorsPalette.white}
      spinnerSize={button.icon === undefined ? 20 : textTheme.titleMedium.fontSize}
      rippleColor={material.ripple.light}
      look={[styles.surface, isDisabled && styles.disabled]}
    />
  );
}

const styles = StyleSheet.create({
  surface: {
    backgroundColor: container.backgroundColor,
    paddingHorizontal: 24,
    paddingVertical: 22,
    minHeight: 65,
  },
  disabled: { backgroundColor: material.disabled.fill },
});
