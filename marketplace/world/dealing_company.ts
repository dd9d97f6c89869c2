import type { Span } from "./clock.ts";
import type { Role } from "./order_states.ts";
import { moveOrder, newParcel, type Order } from "./orders.ts";
import { homeOf, type Person } from "./people.ts";
import type { World } from "./world.ts";

const thinking = { seconds: 6 };
const travelling = { seconds: 20 };

interface Step {
  by: Role | "courier";
  move: string;
  prepare?: (order: Order) => void;
}

const send: Step["prepare"] = (order) => {
  const { courier, id } = order;
  if (courier) order.parcel = newParcel(courier, `ZR${id}`, courier.isIntegrated);
};

const sendBack: Step["prepare"] = (order) => {
  const { courier, id } = order;
  if (courier) order.returnParcel = newParcel(courier, `RT${id}`);
};

/** What people and couriers do about an order in each status, if all goes well. */
const steps: Record<Order["delivery"], Record<string, Step>> = {
  SHIPMENT: {
    payment_requested: {
      by: "buyer",
      move: "pay",
      prepare: (order) => (order.deliveryAddress = homeOf(order.buyer)),
    },
    order_requested: { by: "seller", move: "order-request/approve" },
    shipment_requested: { by: "seller", move: "parcels/issue-voucher", prepare: send },
    shipment_created: { by: "courier", move: "collect" },
    shipment_started: { by: "courier", move: "deliver" },
    shipment_delivered: { by: "buyer", move: "shipment/approve" },
    refund_requested: {
      by: "seller",
      move: "refund-request/approve",
      prepare: (order) => (order.returnAddress = homeOf(order.bundle.seller)),
    },
    return_shipment_requested: {
      by: "buyer",
      move: "return-parcels/ship",
      prepare: sendBack,
    },
    return_shipment_started: { by: "courier", move: "deliver" },
    return_shipment_delivered: { by: "seller", move: "return/approve" },
  },
  MEETING: {
    payment_requested: { by: "buyer", move: "pay" },
    order_requested: { by: "seller", move: "order-request/approve" },
    shipment_created: { by: "seller", move: "meeting/start" },
    shipment_started: { by: "buyer", move: "meeting-item/approve" },
  },
};

/** Lets those who are away do their part of a purchase, for somebody who tries the app alone. */
export function keepDealing(world: World, isAway: (person: Person) => boolean) {
  world.events.on("moved", (order: Order) => {
    const { buyer, bundle, status, delivery, expiresAt } = order;
    const partners = { buyer, seller: bundle.seller };
    const step = steps[delivery][status];
    if (!step || Object.values(partners).every(isAway)) return;
    const { by, move, prepare } = step;
    const isUpToSomebodyPresent = () => by !== "courier" && !isAway(partners[by]);
    const span: Span = by === "courier" ? travelling : thinking;
    world.clock.at(world.clock.in(span), () => {
      if (order.expiresAt !== expiresAt || isUpToSomebodyPresent()) return;
      prepare?.(order);
      moveOrder(world, order, move, by === "courier" ? "buyer" : by);
    });
  });
}
