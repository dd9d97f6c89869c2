import { list, of } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { euros, MoneyAmount } from "./money_amount";
import { PriceOption } from "./price_details";

/** The amounts that a buyer may offer with one tap. */
export class SuggestedBids extends record(
  {
    priceOptions: list(of(() => PriceOption)).or([]),
    initialPrice: euros().or(() => MoneyAmount.zero),
  },
  { equality: "identity" },
) {}

/** Which amount the buyer has chosen: the first suggestion, the second, or one of his own. */
export type BidOptions = "tenPercent" | "twentyPercent" | "custom" | "none";
