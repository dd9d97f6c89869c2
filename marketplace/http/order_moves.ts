import type { FastifyRequest } from "fastify";
import { canMove, moveOrder, moverOf, type Order, roleIn } from "../world/orders.ts";
import { signedIn } from "./caller.ts";
import { ownOrder } from "./own.ts";
import { forbidden, notFound, Refusal } from "./refusal.ts";

/** One of the caller's orders that he may move on like this, now. */
export function movableOrder(request: FastifyRequest, id: string, name: string): Order {
  const order = ownOrder(request, id);
  const mover = moverOf(order, name);
  if (!mover) throw notFound();
  if (mover !== roleIn(order, signedIn(request)) && mover !== "either") throw forbidden();
  if (!canMove(order, name)) throw tooLate();
  return order;
}

/** Moves one of the caller's orders on, unless it isn't up to him, or too late or too early. */
export function makeMove(request: FastifyRequest, id: string, name: string) {
  const order = movableOrder(request, id, name);
  moveOrder(request.server.world, order, name, roleIn(order, signedIn(request)));
  return { success: true };
}

export const tooLate = () =>
  new Refusal(412, "order_status_precondition_failed", {
    en: "The order has moved on in the meantime",
    el: "Η παραγγελία έχει προχωρήσει στο μεταξύ",
    bg: "Поръчката междувременно е продължила",
  });
