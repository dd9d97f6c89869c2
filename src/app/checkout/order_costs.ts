import type { CheckoutCosts } from "@/core/data/models/checkout_costs";
import type { CreatePaymentDetails } from "@/core/data/models/payment";

/** What a purchase costs, and which part of that the wallet covers. All sums are the server's own. */
export type OrderCosts = Pick<
  CreatePaymentDetails,
  | "purchaseAmount"
  | "serviceFee"
  | "shippingCost"
  | "totalCost"
  | "totalCostWalletCovered"
  | "totalCostCardCovered"
>;

/** With one of the couriers; none where that isn't among them. */
export function costsWithCourier(costs: CheckoutCosts, slug?: string): OrderCosts | undefined {
  const { purchaseAmount, serviceFee, couriers } = costs;
  const courier = couriers.find((each) => each.slug === slug);
  if (!courier) return undefined;
  const { shippingCost, totalCost, totalCostWalletCovered, totalCostCardCovered } = courier;
  return {
    purchaseAmount,
    serviceFee,
    shippingCost,
    totalCost,
    totalCostWalletCovered,
    totalCostCardCovered,
  };
}
