import { transformDoubleToFormattedString } from "@/core/data/models/number_formats";
import type { PriceDetails } from "@/core/data/models/price_details";

/** "1.234,50 €", or the kind of price where there is no amount. */
export function priceText({ amount, type }: PriceDetails): string {
  return amount === undefined ? type.label : `${transformDoubleToFormattedString(amount)}\u00A0€`;
}
