import { bool, of, oneOf, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { centsOrCostMap, MoneyAmount } from "./money_amount";
import { Wallet } from "./wallet";

export const PaymentMethodType = {
  paypal: "paypal",
  card: "card",
  wallet: "wallet",
  none: "none",
} as const;
export type PaymentMethodType = (typeof PaymentMethodType)[keyof typeof PaymentMethodType];

/** How somebody pays. */
export class PaymentMethodDetails extends record({
  type: oneOf(Object.values(PaymentMethodType)).key("name"),
  /** The saved card. */
  resourceId: text().opt(),
}) {
  static card(resourceId?: string): PaymentMethodDetails {
    return new PaymentMethodDetails({ type: PaymentMethodType.card, resourceId });
  }
}

/** What is to be paid for an order that exists already. */
export class CreatePaymentDetails extends record({
  purchaseAmount: centsOrCostMap(),
  shippingCost: centsOrCostMap().or(() => MoneyAmount.zero),
  serviceFee: centsOrCostMap(),
  totalCost: centsOrCostMap(),
  /** The part that the wallet pays. */
  totalCostWalletCovered: centsOrCostMap(),
  /** What is left for the card. */
  totalCostCardCovered: centsOrCostMap(),
  wallet: of(() => Wallet),
}) {}

/** What became of an attempt to pay. */
export class AcceptPaymentResult extends record({
  success: bool(),
  /** The page on which the buyer's bank asks who is paying. It comes before `success` counts. */
  redirectUrl: text().opt(),
  orderId: text().at("order.id").opt(),
}) {}
