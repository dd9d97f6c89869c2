import type { FastifyRequest } from "fastify";
import { bankAddress } from "../http/caller.ts";
import { isPaid, type Order } from "../world/orders.ts";
import { confirmationOf } from "../world/payments.ts";

/** Tells how far the payment of an order has come. */
export function showPayment(request: FastifyRequest, order: Order) {
  const { id, status } = order;
  const [token] = confirmationOf(request.server.world, order) ?? [];
  if (token) {
    const redirect_url = `${bankAddress(request)}/${token}`;
    return { success: false, redirect_url, order: { id } };
  }
  // As long as nobody knows, the answer doesn't say either.
  if (status === "payment_pending_authorization") return { order: { id } };
  return { success: isPaid(order), order: { id } };
}
