import { textScaleFactor } from "@/packages/zarnel_ui/screen_size";

/** Cards for boosting have a button more. */
export type CardListingFlavor = "simple" | "bundle" | "boostable" | "boostSelectable";

/** The height of a row whose cards are `width` wide. */
export function calculateHeight(width: number, flavor: CardListingFlavor): number {
  const hasButton = flavor === "boostable" || flavor === "boostSelectable";
  return width * 1.4 + (hasButton ? 55 : 15) * textScaleFactor();
}
