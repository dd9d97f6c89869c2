import { text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { centsOrCostMap } from "./money_amount";

/** What a purchase costs with one courier. */
export class CourierCost extends record({
  slug: text(),
  shippingCost: centsOrCostMap(),
  totalCost: centsOrCostMap(),
  totalCostCardCovered: centsOrCostMap(),
  totalCostWalletCovered: centsOrCostMap(),
}) {}
