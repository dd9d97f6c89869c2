import type { FastifyRequest } from "fastify";
import { moveOrder, moverOf, type Order, roleIn } from "../world/orders.ts";
import { signedIn } from "./caller.ts";
import { ownOrder } from "./own.ts";
import { forbidden, notFound, Refusal } from "./refusal.ts";

/** Moves one of the caller's orders on, unless it isn't up to him, or too late or too early. */
export function makeMove(request: FastifyRequest, id: string, name: string): Order {
  const order = ownOrder(request, id);
  const role = roleIn(order, signedIn(request));
  const mover = moverOf(order, name);
  if (!mover) throw notFound();
  if (mover !== role && mover !== "either") throw forbidden();
  if (moveOrder(request.server.world, order, name, role)) return order;
  throw tooLate();
}

export const tooLate = () =>
  new Refusal(412, "order_status_precondition_failed", {
    en: "The order has moved on in the meantime",
    el: "Η παραγγελία έχει προχωρήσει στο μεταξύ",
    bg: "Поръчката междувременно е продължила",
  });
