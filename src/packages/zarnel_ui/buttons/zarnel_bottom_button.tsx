import { StyleSheet, View } from "react-native";
import { grey, zarnelColorsPalette } from "../tokens/colors";
import { material } from "../tokens/material";
import { sizeBeside } from "../tokens/text_theme";
import { buttonThemes } from "../tokens/theme";
import { type ButtonProps, ButtonSurface } from "./button_surface";

export interface ZarnelBottomButtonProps extends Omit<ButtonProps, "style"> {
  /** Keeps the action while the button is disabled or loading. */
  isAlwaysTappable?: boolean;
}

const { container, label } = buttonThemes.filledButtonTheme;

/** It may lie on what the page shows, which a disabled one mustn't let through. */
export function ZarnelBottomButton(button: ZarnelBottomButtonProps) {
  const isDisabled = !button.isLoading && (button.isDisabled || !button.onPress);
  return (
    <View style={styles.ground}>
      <ButtonSurface
        {...button}
        labelStyle={{ ...label, color: isDisabled ? grey.main : label.color }}
        spinnerColor={zarnelColorsPalette.white}
        spinnerSize={button.icon === undefined ? 20 : sizeBeside("titleMedium")}
        rippleColor={material.ripple.light}
        look={[styles.surface, isDisabled && styles.disabled]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: zarnelColorsPalette.white },
  surface: {
    backgroundColor: container.backgroundColor,
    paddingHorizontal: 24,
    paddingVertical: 22,
    minHeight: 65,
  },
  disabled: { backgroundColor: material.disabled.fill },
});
