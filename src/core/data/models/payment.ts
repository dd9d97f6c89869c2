import { bool, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { centsOrCostMap, MoneyAmount } from "./money_amount";
import { Wallet } from "./wallet";

/** This is to be paid for an order that exists already. */
export class CreatePaymentDetails extends record({
  purchaseAmount: centsOrCostMap(),
  shippingCost: centsOrCostMap().or(() => MoneyAmount.zero),
  serviceFee: centsOrCostMap(),
  totalCost: centsOrCostMap(),
  /** The wallet pays this part. */
  totalCostWalletCovered: centsOrCostMap(),
  /** The card pays this part. */
  totalCostCardCovered: centsOrCostMap(),
  wallet: of(() => Wallet),
}) {}

/** What became of an attempt to pay. */
export class AcceptPaymentResult extends record({
  /** Undefined while the payment is being processed. */
  success: bool().opt(),
  /** The page on which the buyer's bank asks who is paying. It comes before `success` counts. */
  redirectUrl: text().opt(),
  orderId: text().at("order.id").opt(),
}) {}
