import { material } from "../tokens/material";
import { zThemeData } from "../tokens/theme";

const { height, padding, labelPaddingHorizontal } = material.chip;

export const chipShape = {
  ...zThemeData.chipThemeData.container,
  flexDirection: "row",
  alignItems: "center",
  alignSelf: "center",
  minHeight: height,
  maxWidth: "100%",
  paddingVertical: padding,
  paddingHorizontal: padding + labelPaddingHorizontal,
} as const;
