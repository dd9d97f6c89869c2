import type { FastifyRequest } from "fastify";
import { showOrderInList } from "../views/order.ts";
import type { Listing } from "../world/listings.ts";
import type { Person } from "../world/people.ts";
import { Refusal } from "./refusal.ts";

/** Nobody buys the same thing twice: he is told of the order that he has. */
export function refuseSecondOrder(request: FastifyRequest, buyer: Person, listings: Listing[]) {
  const order = request.server.world.orders.activeOf(buyer, listings);
  if (!order) return;
  throw new Refusal(
    409,
    "active_order_already_exists",
    {
      en: "There is an order for this already",
      el: "Υπάρχει ήδη παραγγελία για αυτό",
      bg: "За това вече има поръчка",
    },
    { order: showOrderInList(request, order) },
  );
}
