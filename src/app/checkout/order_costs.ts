import type { CheckoutCosts } from "@/core/data/models/checkout_costs";
import type { CreatePaymentDetails } from "@/core/data/models/payment";

/** All sums are the server's own, also which part of them the wallet covers. */
export type OrderCosts = Pick<
  CreatePaymentDetails,
  | "purchaseAmount"
  | "serviceFee"
  | "shippingCost"
  | "totalCost"
  | "totalCostWalletCovered"
  | "totalCostCardCovered"
>;

/** Undefined where the courier isn't among those that the server has costs for. */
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
