import { randomUUID } from "node:crypto";
import type { Card } from "./cards.ts";
import { moveOrder, type Order, totalOf } from "./orders.ts";
import type { World } from "./world.ts";

/** The money that the wallet doesn't cover comes from there. */
export type Means = Card | "wallet" | "paypal";

/** The buyer has to confirm a payment on a page of the bank. */
export interface Confirmation {
  order: Order;
  /** The page leads there in the end. */
  returnAddress: string;
  leadsBack: boolean;
}

/** So much of a total comes from the buyer's wallet. */
export const walletPart = (total: number, balance: number) => Math.min(total, Math.max(0, balance));

/** The confirmation that an order waits for, and its token. */
export const confirmationOf = ({ confirmations }: World, order: Order) =>
  [...confirmations].find(([, each]) => each.order === order);

/** Tries to get the money for an order that waits for it. What became of that, its status tells. */
export async function pay(world: World, order: Order, means: Means, returnAddress: string) {
  order.paidFromWallet = walletPart(totalOf(order), world.wallets.of(order.buyer).balance);
  const behaviour = means === "wallet" ? "pays" : means === "paypal" ? "asks" : means.behaviour;
  if (behaviour === "pays") return take(world, order);
  if (behaviour === "refuses") return void moveOrder(world, order, "refuse");

  moveOrder(world, order, "ask-to-confirm");
  if (behaviour === "pays late") {
    await new Promise<void>((resolve) => world.clock.at(world.clock.in({ seconds: 15 }), resolve));
    return take(world, order);
  }
  const token = randomUUID();
  const leadsBack = behaviour === "asks";
  world.confirmations.set(token, { order, returnAddress, leadsBack });
  world.clock.at(world.clock.in({ minutes: 15 }), () => confirm(world, token, false));
}

/** Called when the buyer has confirmed the payment or refused to, or has let the time pass. */
export function confirm(world: World, token: string, isConfirmed: boolean) {
  const confirmation = world.confirmations.get(token);
  if (!confirmation) return;
  world.confirmations.delete(token);
  if (isConfirmed) take(world, confirmation.order);
  else moveOrder(world, confirmation.order, "refuse");
}

/** Nothing is sold twice, and no wallet spends what it no longer has. */
function take(world: World, order: Order) {
  const isCovered = world.wallets.of(order.buyer).balance >= order.paidFromWallet;
  const isThere = order.bundle.listings.every(
    (listing) => listing.status !== "sold" && !world.orders.isPromised(listing),
  );
  moveOrder(world, order, isCovered && isThere ? "pay" : "refuse");
}
