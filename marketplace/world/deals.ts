/*
 * Opens an order and takes it through a list of moves, filling in what a person would have entered
 * in the forms. The deal is priced and opened in one of two states, then every move goes through
 * the table of usual answers before the order itself is moved. The same path serves single moves
 * of an order that exists already.
 */
import type { Text } from "../http/language.ts";
import { type Bundle, weightOf } from "./bundles.ts";
import {
  type Courier,
  compartments,
  destinationOf,
  requestFee,
  serviceFee,
  shippingCost,
} from "./couriers.ts";
import { priceFor } from "./offers.ts";
import type { Role } from "./order_states.ts";
import { moveOrder, newParcel, type Order, openOrder } from "./orders.ts";
import { homeOf, type Person } from "./people.ts";
import type { World } from "./world.ts";
import { written } from "./writing.ts";

export interface Deal {
  buyer: Person;
  bundle: Bundle;
  /** Left out when the two meet. */
  courier?: Courier;
  /** Set when the seller asked for the payment. Otherwise the buyer has paid. */
  isAskedFor: boolean;
  /** These moves have happened since. */
  moves: readonly string[];
}

/** Lets a purchase have come as far as this, without anybody filling in forms. */
export function deal(world: World, { buyer, bundle, courier, isAskedFor, moves }: Deal): Order {
  // The agreed price wins over the listed one. Without an agreement, listings at 12.5 and 7 make
  // 1950 cents.
  const purchaseAmount = priceFor(world, bundle, buyer);
  const weight = weightOf(bundle);
  // The courier decides the delivery: without one it is a meeting, with no shipping cost, weight
  // or address. An order that is asked for starts unpaid and without an address.
  const order = openOrder(
    world,
    {
      bundle,
      buyer,
      delivery: courier ? "SHIPMENT" : "MEETING",
      isAskedFor,
      purchaseAmount,
      shippingCost: courier ? shippingCost(courier, weight) : 0,
      serviceFee: isAskedFor ? requestFee : serviceFee(purchaseAmount),
      paidFromWallet: 0,
      ...(courier && { courier, weight }),
      ...(courier && !isAskedFor && { deliveryAddress: homeOf(buyer) }),
    },
    isAskedFor ? "payment_requested" : "payment_received",
  );
  // The order of the moves matters, as each starts from the state that the one before has left.
  for (const move of moves) moveSimply(world, order, move);
  return order;
}

/** Moves an order on, with the usual answers to all that the form of this move asks. */
export function moveSimply(world: World, order: Order, move: string, by?: Role): boolean {
  // The answers are set first, so that the order has them when it moves. A move without an entry,
  // such as "collect", needs none.
  usualAnswers[move]?.(order);
  return moveOrder(world, order, move, by);
}

const usualAnswers: Record<string, (order: Order) => void> = {
  pay: (order) => {
    // An address that is there already is kept. It is still empty when the seller asked for the
    // payment.
    if (order.courier) order.deliveryAddress ??= homeOf(order.buyer);
  },
  "parcels/issue-voucher": (order) => {
    if (!order.courier) return;
    order.parcel = newParcel(order.courier, `ZV${order.id}`, true);
    // Only a parcel that goes to a locker gets a compartment.
    if (destinationOf(order.courier) === "locker") order.compartment = compartments.medium;
  },
  "parcels/ship": (order) => {
    if (order.courier) order.parcel = newParcel(order.courier, `ZR${order.id}`);
  },
  "shipment/reject": (order) => {
    order.refundRequest = { message: written(complaint, order.buyer.language) };
  },
  "refund-request/approve": (order) => {
    order.returnAddress = homeOf(order.bundle.seller);
  },
  "refund-request/reject": ({ refundRequest, bundle }) => {
    // There is something to respond to only after "shipment/reject" has set the request.
    if (refundRequest) refundRequest.response = written(answer, bundle.seller.language);
  },
  "return-parcels/ship": (order) => {
    if (order.courier) order.returnParcel = newParcel(order.courier, `RT${order.id}`);
  },
};

const complaint: Text = {
  en: "It has a scratch that the photos don't show.",
  el: "Έχει μια γρατζουνιά που δεν φαίνεται στις φωτογραφίες.",
  bg: "Има драскотина, която не се вижда на снимките.",
};

const answer: Text = {
  en: "The scratch wasn't there when I sent it.",
  el: "Η γρατζουνιά δεν υπήρχε όταν το έστειλα.",
  bg: "Драскотината я нямаше, когато го изпратих.",
};
