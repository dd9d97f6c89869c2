import type { ViewStyle } from "react-native";
import { zarnelColorsPalette as colors, withOpacity } from "./colors";

// The phone and the browser know the same value under two names; each ignores the other's.
function gradient(direction: string, ...colors: string[]): ViewStyle {
  const image = `linear-gradient(${direction}, ${colors.join(", ")})`;
  return { experimental_backgroundImage: image, backgroundImage: image } as ViewStyle;
}

/** Styles to put on a view: `style={[styles.card, linearGradients.pinkYellow]}`. */
export const linearGradients = {
  orangePink: gradient("to right", colors.orangeTint, colors.pinkTint),
  orangePinkVertical: gradient("to bottom", colors.orangeTint, colors.pinkTint),
  whiteOrange: gradient("to left", colors.white, colors.orangeTint),
  pinkYellow: gradient("to right", colors.pinkTint, colors.yellowTint),
  mintBlue: gradient("to top left", colors.mintTint, colors.blueTint),
};

/** A light that fades on both sides, to be moved across a shape. */
export function sweep(color: string): ViewStyle {
  const faded = withOpacity(color.slice(0, 7), 0);
  return gradient("to right", faded, color, faded);
}
