/*
 * Plays the absent side of a purchase by listening to two events of the world. A "moved" order is
 * looked up in the table of steps by delivery and status, which plans at most one step on the
 * world's clock, and an accepted offer for several listings makes an absent seller ask for the
 * payment. The conditions are tested again when the time has come, because people and orders can
 * change while the step waits.
 */
import type { Bundle } from "./bundles.ts";
import type { Span } from "./clock.ts";
import type { Conversation, Message } from "./conversations.ts";
import { couriers, couriersFor } from "./couriers.ts";
import { deal, moveSimply } from "./deals.ts";
import { isForSale, type Listing } from "./listings.ts";
import type { Role } from "./order_states.ts";
import type { Order } from "./orders.ts";
import type { Person } from "./people.ts";
import type { World } from "./world.ts";

const thinking = { seconds: 6 };
const travelling = { seconds: 20 };

/**
 * The move is a function where its name depends on the order: an integrated courier needs
 * "parcels/issue-voucher", another one "parcels/ship".
 */
type Step = [by: Role | "courier", move: string | ((order: Order) => string)];

/** People and couriers do this about an order in each status, if all goes well. */
const steps: Record<Order["delivery"], Record<string, Step>> = {
  SHIPMENT: {
    payment_requested: ["buyer", "pay"],
    order_requested: ["seller", "order-request/approve"],
    shipment_requested: [
      "seller",
      ({ courier }) => (courier?.isIntegrated ? "parcels/issue-voucher" : "parcels/ship"),
    ],
    shipment_created: ["courier", "collect"],
    shipment_started: ["courier", "deliver"],
    shipment_delivered: ["buyer", "shipment/approve"],
    refund_requested: ["seller", "refund-request/approve"],
    return_shipment_requested: ["buyer", "return-parcels/ship"],
    return_shipment_started: ["courier", "deliver"],
    return_shipment_delivered: ["seller", "return/approve"],
  },
  MEETING: {
    payment_requested: ["buyer", "pay"],
    order_requested: ["seller", "order-request/approve"],
    shipment_created: ["seller", "meeting/start"],
    shipment_started: ["buyer", "meeting-item/approve"],
  },
};

/** Lets those who are away do their part of a purchase, for somebody who tries the app alone. */
export function keepDealing(world: World, isAway: (person: Person) => boolean) {
  world.events.on("moved", (order: Order) => {
    const { buyer, bundle, status, delivery, expiresAt } = order;
    const partners = { buyer, seller: bundle.seller };
    const step = steps[delivery][status];
    // A status without an entry, such as "payment_released", plans nothing. Neither does an order
    // whose buyer and seller are both away.
    if (!step || Object.values(partners).every(isAway)) return;
    const [by, move] = step;
    // This is a function so that it asks when the step is due: somebody who is back by then keeps
    // the decision.
    const isUpToSomebodyPresent = () => by !== "courier" && !isAway(partners[by]);
    const span: Span = by === "courier" ? travelling : thinking;
    world.clock.at(world.clock.in(span), () => {
      // A deadline other than the one noted at the event drops this step, so that it doesn't act
      // on a later state.
      if (order.expiresAt !== expiresAt || isUpToSomebodyPresent()) return;
      const name = typeof move === "string" ? move : move(order);
      moveSimply(world, order, name, by === "courier" ? undefined : by);
    });
  });

  world.events.on("said", ({ bundle, buyer }: Conversation, message: Message) => {
    const isAgreedOn = message.kind === "offer" && message.status === "accepted";
    // A single listing is left to the buyer, who can order it without being asked.
    if (!isAgreedOn || bundle.listings.length === 1) return;
    if (!isAway(bundle.seller) || isAway(buyer)) return;
    world.clock.at(world.clock.in(thinking), () => askForPayment(world, bundle, buyer));
  });
}

/** Of several things at once only their seller can begin the purchase. */
function askForPayment(world: World, bundle: Bundle, buyer: Person) {
  const { listings } = bundle;
  const isOffered = (listing: Listing) => isForSale(listing) && !world.orders.isPromised(listing);
  // One listing that is no longer for sale or is promised already, or an active order of this
  // buyer, calls off the whole request.
  if (!listings.every(isOffered) || world.orders.activeOf(buyer, listings)) return;
  // This takes the first courier of the site that suits every listing. If none does, it is
  // undefined and the deal becomes a meeting.
  const [courier] = couriers[listings[0].site].filter((each) =>
    listings.every((listing) => couriersFor(listing, listing.site).includes(each)),
  );
  deal(world, { buyer, bundle, courier, isAskedFor: true, moves: [] });
}
