import { list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { cents, costMap } from "./money_amount";

export class CourierCost extends record({
  name: text().opt(),
  slug: text(),
  shippingCost: costMap(),
}) {}

export class AdCosts extends record({
  purchaseAmount: costMap(),
  serviceFee: costMap(),
  totalCost: cents(),
  shippingCost: costMap(),
  couriersCosts: list(of(() => CourierCost)),
  deliveryToCountry: text(),
}) {
  /** No courier can carry this listing. */
  get hasZarnelNoCourier(): boolean {
    return this.couriersCosts.some((cost) => cost.slug === "zarnel-no-courier");
  }
}
