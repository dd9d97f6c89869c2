/*
 * Looks up a listing, conversation or order by id and hands it on only if the signed-in person has
 * a part in it. The caller is settled first, then the entry, then the tie between them, so
 * endpoints can work with the result without asking again.
 */
import type { FastifyRequest } from "fastify";
import { type Conversation, partnersOf } from "../world/conversations.ts";
import type { Listing } from "../world/listings.ts";
import { type Order, roleIn } from "../world/orders.ts";
import { signedIn } from "./caller.ts";
import { found } from "./input.ts";
import { forbidden, notFound } from "./refusal.ts";

/** The caller's own listing; another's is refused. */
export function ownListing(request: FastifyRequest, id: string): Listing {
  const person = signedIn(request);
  const listing = found(request.server.world.listings, id);
  if (listing.seller !== person) throw forbidden();
  return listing;
}

/** Strangers don't learn that a conversation exists. */
export function ownConversation(request: FastifyRequest, id: string): Conversation {
  const person = signedIn(request);
  const conversation = found(request.server.world.conversations, id);
  if (!partnersOf(conversation).includes(person)) throw notFound();
  return conversation;
}

/** Strangers don't learn that an order exists. */
export function ownOrder(request: FastifyRequest, id: string): Order {
  const person = signedIn(request);
  const order = found(request.server.world.orders, id);
  // This 404 comes before any question of roles: movableOrder answers 403 only to somebody who has
  // a part in the order.
  if (!roleIn(order, person)) throw notFound();
  return order;
}
