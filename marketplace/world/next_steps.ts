import type { Conversation } from "./conversations.ts";
import { isForSale } from "./listings.ts";
import { isActive, isUnpaid, type Order } from "./orders.ts";
import type { Person } from "./people.ts";
import type { World } from "./world.ts";

/** What a conversation offers one of the two to do about the purchase, in the API's words. */
interface NextStep {
  action: "see_order" | "pay" | "buy" | "sell" | "ask_seller" | "none";
  order?: Order;
}

export function nextStep(world: World, { bundle, buyer }: Conversation, reader: Person): NextStep {
  const isBuyer = reader === buyer;
  const order = world.orders.of(buyer).find((each) => each.bundle === bundle && isActive(each));
  if (order) return { action: isBuyer && isUnpaid(order) ? "pay" : "see_order", order };
  const { listings } = bundle;
  // The checkout takes one thing: for several the seller asks.
  const canOrder = listings.length === 1;
  if (listings.every(isForSale)) return { action: isBuyer ? (canOrder ? "buy" : "none") : "sell" };
  const isHidden = listings.some(({ status }) => status === "hidden");
  return { action: isBuyer && isHidden ? "ask_seller" : "none" };
}
