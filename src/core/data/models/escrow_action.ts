import { oneOf } from "@/packages/record/kinds";

/** A conversation offers to do this about the purchase. */
export const EscrowAction = {
  seeOrder: "see_order",
  buy: "buy",
  sell: "sell",
  askSeller: "ask_seller",
  pay: "pay",
  none: "none",
} as const;
export type EscrowAction = (typeof EscrowAction)[keyof typeof EscrowAction];

/** Travels as the "type" of an object: `escrowAction().at("escrow_action.type")`. */
export const escrowAction = () =>
  oneOf(Object.values(EscrowAction), { unknown: EscrowAction.none });
