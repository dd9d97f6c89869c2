/*
 * Plays through the purchases in the table, each in its own conversation. For each one letDeal
 * picks a listing, haggles until a price is accepted, hands the remaining moves to deal and
 * finally dates the messages. The haggling has to come first, so that the deal follows an agreed
 * price.
 */
import { couriers } from "../couriers.ts";
import { deal } from "../deals.ts";
import { conclude, offer } from "../offers.ts";
import type { Person } from "../people.ts";
import type { World } from "../world.ts";

/**
 * How far purchases have come when the world begins: one for each way they can take, so that the
 * conversations have a message of each kind.
 */
// biome-ignore format: a line for each purchase
const purchases = [
  ["SHIPMENT", "asked for"],
  ["SHIPMENT", "ordered"],
  ["SHIPMENT", "asked for", "pay", "parcels/ship", "deliver"],
  ["SHIPMENT", "ordered", "order-request/approve", "parcels/ship", "deliver", "shipment/reject", "refund-request/approve", "return-parcels/ship", "deliver"],
  ["MEETING", "ordered", "order-request/approve", "meeting/start", "meeting-item/approve", "meeting-dispute"],
  ["MEETING", "ordered", "order-request/approve", "meeting/start", "meeting-item/reject"],
  ["MEETING", "ordered", "order-request/approve", "meeting/cancel"],
  ["MEETING", "ordered", "order-request/approve", "meeting/reject"],
  ["SHIPMENT", "asked for", "pay", "parcels/ship", "deliver", "shipment/approve"],
] as const;

/** Lets one person buy from another, in a conversation for each purchase. */
export function letDeal(world: World, buyer: Person, seller: Person) {
  const { clock } = world;
  const priced = world.listings.which(
    (each) => each.seller === seller && Boolean(each.price.amount),
  );
  const forSale = priced.filter(({ status }) => status === "published");
  const sold = priced.find(({ status }) => status === "sold");
  purchases.forEach(([delivery, beginning, ...moves], index) => {
    // Only the purchase that ends in approval takes a sold listing; the others need one that is
    // still published.
    const isDone = moves.at(-1) === "shipment/approve";
    // Counts from the end, so each purchase gets a listing of its own: index 0 the last, index 1
    // the one before. When they run out, the purchase is skipped.
    const listing = isDone ? sold : forSale.at(-1 - index);
    if (!listing) return;
    const bundle = world.bundles.of([listing]);
    const conversation = world.conversations.about(bundle, buyer);
    // An amount of 50 becomes 5000 here, and the offers are then 3500, 4000 and 4500.
    const price = (listing.price.amount ?? 0) * 100;
    conclude(world, offer(world, conversation, buyer, Math.round(price * 0.7)), seller, "rejected");
    offer(world, conversation, buyer, Math.round(price * 0.8));
    const counteroffer = offer(world, conversation, seller, Math.round(price * 0.9));
    conclude(world, counteroffer, buyer, "accepted");

    // Shipments take turns among the first three couriers, so index 3 is back at the first; a
    // meeting has none.
    const courier = delivery === "SHIPMENT" ? couriers.gr[index % 3] : undefined;
    deal(world, { buyer, bundle, courier, isAskedFor: beginning === "asked for", moves });

    // Dates are set only now, when the deal has added its messages too. The first purchase starts
    // 20 hours ago and each message follows an hour later, so it has room for 20 of them before
    // the present.
    const hours = 20 * (index + 1);
    conversation.messages.forEach((message, place) => {
      message.sentAt = clock.ago({ hours: hours - place });
      message.seen = true;
    });
  });
}
