import { PixelRatio } from "react-native";
import { textScale } from "@/platform/text_scale";

/** Which card a grid shows; those for boosting have a button more. */
export type CardListingFlavor = "simple" | "bundle" | "boostable" | "boostSelectable";

/** How much larger than usual the user wants texts. */
export const textScaleFactor = () => textScale * PixelRatio.getFontScale();

/** The height of a row whose cards are `width` wide. */
export function calculateHeight(width: number, flavor: CardListingFlavor): number {
  const hasButton = flavor === "boostable" || flavor === "boostSelectable";
  return width * 1.4 + 15 * textScaleFactor() + (hasButton ? 40 : 0);
}
