import { StyleSheet } from "react-native";
import { grey, withOpacity, zarnelColorsPalette } from "../tokens/colors";
import { material } from "../tokens/material";
import { IconButton, type IconButtonProps } from "./icon_button";

type CircleBackgroundButtonProps = Pick<IconButtonProps, "icon" | "label" | "onPress" | "size">;

/** A white icon on a see-through disc, for use on pictures. */
export function CircleBackgroundButton(button: CircleBackgroundButtonProps) {
  return (
    <IconButton
      {...button}
      color={zarnelColorsPalette.white}
      rippleColor={material.ripple.light}
      hitSlop={6}
      style={styles.disc}
    />
  );
}

const styles = StyleSheet.create({
  disc: { width: 36, height: 36, backgroundColor: withOpacity(grey.main, 0.3) },
});
