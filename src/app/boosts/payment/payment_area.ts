/*
 * Reduces the payment state to the single area that the page should show.
 */
import type { BoostOrderStatus } from "@/core/data/models/boosts";
import { rowFor } from "@/packages/record/word";
import type { BoostAdsPaymentState } from "./boost_ads_payment_cubit";

export type PaymentArea =
  "loading" | "retry" | "paying" | "nothing" | "atProvider" | "unexpected" | "methods";

/**
 * The Record type makes a new order status fail to compile until it has a row.
 */
const areaByStatus: Readonly<Record<BoostOrderStatus, PaymentArea>> = {
  payment_pending_authorization: "methods",
  payment_attempt_failed: "methods",
  payment_pending_provider_action: "atProvider",
  unexpected_error_occured: "unexpected",
  payment_received: "nothing",
};

/**
 * The first match wins: a payment under way hides the order's status, and a completed one shows
 * nothing.
 */
export function paymentArea(state: BoostAdsPaymentState): PaymentArea {
  const { order } = state;
  if (state.isInitializing) return "loading";
  if (state.paymentMethodsInitializationError !== undefined) return "retry";
  if (state.isPaymentInProgress) return "paying";
  if (state.completedPayment || state.isOrderGone) return "nothing";
  const area = rowFor(order.status, areaByStatus) ?? "methods";
  // Without a total there is nothing to charge, so "methods" becomes "unexpected".
  return area === "methods" && !order.totalCost ? "unexpected" : area;
}
