import { PixelRatio, type TextStyle } from "react-native";
import { textScale } from "@/platform/text_scale";
import { grey } from "./colors";

export const fontFamily = "Roboto";

type Weight = "400" | "500" | "600" | "700";

/** As on phones, large letters grow by no more pixels than small ones: they are easy to read as they are. */
const enlargedBy = (scale: number, size: number) => size + (scale - 1) * Math.min(size, 12);
const enlarged = (size: number) => enlargedBy(textScale, size);

function style(size: number, fontWeight: Weight, height: number, color: string) {
  const fontSize = enlarged(size);
  return {
    fontFamily,
    fontSize,
    fontWeight,
    lineHeight: fontSize * height,
    color,
  } satisfies TextStyle;
}

const text = grey.main;
const body = grey[800];

export const textTheme = {
  displayLarge: style(57, "700", 1.3, text),
  displayMedium: style(45, "700", 1.3, text),
  displaySmall: style(36, "700", 1.3, text),
  headlineLarge: style(32, "600", 1.3, text),
  headlineMedium: style(28, "600", 1.3, text),
  headlineSmall: style(24, "600", 1.3, text),
  titleLarge: style(22, "600", 1.2, text),
  titleMedium: style(18, "600", 1.2, text),
  titleSmall: style(16, "500", 1.2, text),
  labelLarge: style(14, "600", 1.2, body),
  labelMedium: style(12, "600", 1.2, body),
  labelSmall: style(11, "400", 1.2, body),
  bodyLarge: style(16, "400", 1.3, body),
  bodyMedium: style(14, "400", 1.3, body),
  bodySmall: style(12, "400", 1.3, body),
};

export type TextStyleName = keyof typeof textTheme;

/** What stands beside a text takes this size. A phone enlarges texts by itself, and nothing else. */
export const sizeBeside = (name: TextStyleName): number =>
  enlargedBy(PixelRatio.getFontScale(), textTheme[name].fontSize);

/** Gives a style of the theme in another size, its line height kept in proportion. */
export function resized(name: TextStyleName, size: number): TextStyle {
  const base = textTheme[name];
  const fontSize = enlarged(size);
  return { ...base, fontSize, lineHeight: (base.lineHeight / base.fontSize) * fontSize };
}
