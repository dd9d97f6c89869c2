export const zarnelColorsPalette = {
  secondary: "#FFA319",
  secondaryLight: "#FFD08B",
  white: "#FFFFFF",
  error: "#D84A2B",
  errorLight: "#F7DBD5",
  success: "#55B253",
  successLight: "#DCF0DE",
  limeTint: "#F8FDEB",
  background: "#F7F9FB",
  divider: "#D6E9F0",
  border: "#C5D7E0",
  warning: "#FFC109",
  link: "#1362B2",
  darkBlue: "#296689",
  warningBackground: "#FFF3D1",
  warningBorder: "#FFE9AD",
  infoBorder: "#B2E0EE",
  orangeTint: "#FFF6EA",
  blueTint: "#EFF9FC",
  mintTint: "#EAF8F3",
  yellowTint: "#FDF9E9",
  pinkTint: "#FDE5F5",
  greenTint: "#F2FDF1",
  roseTint: "#FFF7F8",
  pink: "#EE48A2",
  grey100: "#F5F5F5",
  grey200: "#EEEEEE",
} as const;

export const primary = {
  main: "#1FB4DA",
  100: "#E9F8FB",
  200: "#D2F0F8",
} as const;

/** The text colour and its tints; not to be confused with the neutral `grey100` and `grey200` of the palette. */
export const grey = {
  main: "#234252",
  100: "#E9ECEE",
  200: "#D3D9DC",
  500: "#91A0A8",
  700: "#657B86",
  800: "#486977",
} as const;

/** `withOpacity("#234252", 0.5)` is "#23425280". */
export function withOpacity(color: string, opacity: number): string {
  const alpha = Math.round(opacity * 255);
  return color + alpha.toString(16).padStart(2, "0").toUpperCase();
}
