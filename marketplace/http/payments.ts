import type { FastifyRequest } from "fastify";
import { showPayment } from "../views/payment.ts";
import { moveOrder, type Order, totalOf } from "../world/orders.ts";
import { type Means, pay, walletPart } from "../world/payments.ts";
import { runningPayout } from "../world/wallets.ts";
import { signedIn } from "./caller.ts";
import { invalid, required } from "./refusal.ts";
import { payoutIsRunning } from "./running_payout.ts";
import { requireStrongAccess } from "./strong_access.ts";

/**
 * Where the buyer wants the money to come from that his wallet doesn't cover. A bank asks for a
 * confirmation by itself; whoever pays from the wallet alone confirms it here.
 */
export function meansOf(request: FastifyRequest, total: number): Means {
  const buyer = signedIn(request);
  const { world } = request.server;
  const { payment_method: method, browser_info: browser } = request.body as {
    payment_method?: Record<string, unknown>;
    browser_info?: Record<string, unknown>;
  };
  // Banks won't ask for a confirmation in a browser that they know nothing of.
  if (!browser?.javascript_enabled) throw invalid({ browser_info: required });
  const card = world.cards.get(String(method?.resource_id));
  if (method?.name === "card" && card?.owner === buyer) return card;
  if (method?.name === "paypal") return "paypal";
  if (method?.name === "wallet" && walletPart(total, world.wallets.of(buyer).balance) === total) {
    requireStrongAccess(request);
    return "wallet";
  }
  throw invalid({
    payment_method: {
      en: "Choose another way to pay",
      el: "Επιλέξτε άλλον τρόπο πληρωμής",
      bg: "Изберете друг начин на плащане",
    },
  });
}

/** Takes the money if it can, and answers how far that came. */
export async function takePayment(request: FastifyRequest, order: Order, means: Means) {
  const { world } = request.server;
  const { balance } = world.wallets.of(order.buyer);
  if (runningPayout(world, order.buyer) && walletPart(totalOf(order), balance) > 0) {
    // An order that was made for this payment stays, for another try.
    if (order.status === "payment_pending_authorization") moveOrder(world, order, "refuse");
    throw payoutIsRunning(order.id);
  }
  await pay(world, order, means, `${request.base}/payments/back`);
  return showPayment(request, order);
}
