import { transformDoubleToFormattedString } from "@/core/data/models/number_formats";
import type { PriceDetails } from "@/core/data/models/price_details";

/** "1.234,50 €" */
export const priceFormatter = (euros: number) =>
  `${transformDoubleToFormattedString(euros)}\u00A0€`;

/** "1.234,50 €", or the kind of price where there is no amount. */
export function priceText({ amount, type }: PriceDetails): string {
  return amount === undefined ? type.label : priceFormatter(amount);
}
