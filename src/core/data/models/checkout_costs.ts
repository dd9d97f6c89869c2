import { list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { centsOrCostMap, type MoneyAmount } from "./money_amount";
import { Wallet } from "./wallet";

export class CourierCost extends record({
  slug: text(),
  shippingCost: centsOrCostMap(),
  totalCost: centsOrCostMap(),
  totalCostCardCovered: centsOrCostMap(),
  totalCostWalletCovered: centsOrCostMap(),
}) {}

export class CheckoutCosts extends record({
  purchaseAmount: centsOrCostMap(),
  serviceFee: centsOrCostMap(),
  /** Without a list of couriers the costs are those of the Greek post. */
  couriers: list(of(() => CourierCost)).or((costs) => [
    CourierCost.fromJson({
      total_cost_card_covered: costs.total_cost,
      total_cost_wallet_covered: 0,
      ...costs,
      slug: "elta-post",
    }),
  ]),
  wallet: of(() => Wallet),
}) {
  getCourierCost(slug: string): MoneyAmount {
    return this.costWith(slug).shippingCost;
  }

  getTotalCostWithCourier(slug: string): MoneyAmount {
    return this.costWith(slug).totalCost;
  }

  private costWith(slug: string): CourierCost {
    const cost = this.couriers.find((courier) => courier.slug === slug);
    if (!cost) throw new RangeError(`"${slug}" is none of the couriers`);
    return cost;
  }
}
