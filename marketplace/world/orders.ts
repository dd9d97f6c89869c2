import type { Bundle } from "./bundles.ts";
import { channelOfOrder } from "./channels.ts";
import { Collection } from "./collection.ts";
import { say } from "./conversations.ts";
import type { Compartment, Courier } from "./couriers.ts";
import type { Listing } from "./listings.ts";
import { type OrderState, orderStates, type Role } from "./order_states.ts";
import type { Address, Person } from "./people.ts";
import type { Review } from "./reviews.ts";
import type { World } from "./world.ts";
import type { Writing } from "./writing.ts";

/** What is on its way to the buyer, or back. */
interface Parcel {
  courier: Courier;
  trackingNumber: string;
  /** Set when the marketplace issued the voucher. Otherwise the sender pays the courier. */
  hasVoucher: boolean;
}

export const newParcel = (
  courier: Courier,
  trackingNumber: string,
  hasVoucher = false,
): Parcel => ({ courier, trackingNumber, hasVoucher });

/** A purchase whose payment the marketplace holds back until the buyer has the thing. */
export interface Order {
  id: string;
  bundle: Bundle;
  buyer: Person;
  delivery: keyof typeof orderStates;
  /** Set when the seller asked for the payment. Otherwise the buyer ordered without being asked. */
  isAskedFor: boolean;
  status: string;
  /** The order was in all of these statuses, with the latest last. */
  history: Set<string>;
  createdAt: Date;
  /** The end of the present step. */
  expiresAt: Date | undefined;
  /** All amounts are in cents. */
  purchaseAmount: number;
  shippingCost: number;
  serviceFee: number;
  /** The rest came from a card. */
  paidFromWallet: number;
  /** Left out when the two meet. */
  courier?: Courier;
  /** In kilograms. */
  weight?: number;
  /** The parcel travels in a locker with this compartment. */
  compartment?: Compartment;
  deliveryAddress?: Address;
  /** The office where the seller leaves the parcel. */
  dropoffPoint?: string;
  parcel?: Parcel;
  /** Why the buyer wants to give it back, and what the seller says to that. */
  refundRequest?: { message: Writing; response?: Writing };
  returnAddress?: Address;
  returnParcel?: Parcel;
  refundedAt?: Date;
  /** What the two say of each other, by who says it. */
  reviews?: Partial<Record<Role, Review>>;
}

export class Orders extends Collection<Order> {
  /** The latest order comes first. */
  of(person: Person): Order[] {
    return [...this.values()].filter((order) => roleIn(order, person) !== undefined).reverse();
  }

  /** The purchase of any of these listings that a buyer hasn't finished yet. */
  activeOf(buyer: Person, listings: Listing[]): Order | undefined {
    return this.of(buyer).find(
      (order) =>
        order.buyer === buyer &&
        isActive(order) &&
        order.bundle.listings.some((listing) => listings.includes(listing)),
    );
  }

  /** Whether somebody has paid for a listing, and may get it. */
  isPromised(listing: Listing): boolean {
    return [...this.values()].some(
      (order) => order.bundle.listings.includes(listing) && isActive(order) && !isUnpaid(order),
    );
  }
}

export function roleIn({ buyer, bundle }: Order, person: Person | undefined): Role | undefined {
  if (person === buyer) return "buyer";
  return person === bundle.seller ? "seller" : undefined;
}

const stateOf = ({ delivery, status }: Order): OrderState => orderStates[delivery][status] ?? {};

export const totalOf = ({ purchaseAmount, shippingCost, serviceFee }: Order) =>
  purchaseAmount + shippingCost + serviceFee;

/** In cents. The seller gets this: the marketplace itself pays the couriers that it works with. */
export const creditOf = ({ purchaseAmount, shippingCost, courier }: Order) =>
  purchaseAmount + (courier && !courier.isIntegrated ? shippingCost : 0);

/** Whether something can still become of the order. */
export const isActive = (order: Order) => stateOf(order).moves !== undefined;

/** Whether the order waits for the buyer's money. */
export const isUnpaid = (order: Order) => stateOf(order).moves?.pay !== undefined;

export const isPaid = ({ history }: Order) => history.has("payment_received");

/** Whether it is up to this person to do something. */
export function callsOn(order: Order, person: Person | undefined): boolean {
  const role = roleIn(order, person);
  return role !== undefined && (stateOf(order).callsOn?.includes(role) ?? false);
}

/** Begins with the seller's request for a payment, or with what became of the buyer's. */
export function openOrder(
  world: World,
  given: Omit<Order, "id" | "status" | "history" | "createdAt" | "expiresAt">,
  status: string,
): Order {
  const createdAt = world.clock.now();
  const unknown = { status: "", history: new Set<string>(), expiresAt: undefined };
  const order = world.orders.add({ ...given, ...unknown, createdAt });
  enter(world, order, status, given.isAskedFor ? "seller" : "buyer");
  return order;
}

/** Whether the order waits for this person. To disagree while the money waits is a choice. */
export const waitsFor = (order: Order, person: Person | undefined) =>
  callsOn(order, person) && !canMove(order, "meeting-dispute");

/** Tells who makes this move, in whichever state it is possible. */
export function moverOf({ delivery }: Order, name: string) {
  const states: OrderState[] = Object.values(orderStates[delivery]);
  return states.find(({ moves }) => moves?.[name])?.moves?.[name]?.by;
}

export const canMove = (order: Order, name: string) => stateOf(order).moves?.[name] !== undefined;

/** Gives false when the order isn't in a state from which this move leads on. */
export function moveOrder(world: World, order: Order, name: string, by: Role = "buyer"): boolean {
  const move = stateOf(order).moves?.[name];
  if (move) enter(world, order, move.to, by);
  return move !== undefined;
}

/** Brings an order straight into a status, to see what it looks like there. */
export function placeOrder(world: World, order: Order, status: string) {
  order.status = status;
  order.history.add(status);
  world.tell(channelOfOrder(order), "notify-escrow-order", { orderStatus: status });
}

function enter(world: World, order: Order, status: string, by: Role) {
  order.status = status;
  order.history.add(status);
  settle(world, order);
  const { leadsTo, expires, message } = stateOf(order);
  if (leadsTo) {
    return enter(world, order, typeof leadsTo === "string" ? leadsTo : leadsTo(order), by);
  }

  const expiresAt = expires && world.clock.in(expires.in);
  order.expiresAt = expiresAt;
  if (expiresAt && expires.to) {
    const { to } = expires;
    world.clock.at(expiresAt, () => {
      if (order.expiresAt === expiresAt) enter(world, order, to, by);
    });
  }
  if (message) {
    const role = message.from === "*" ? by : message.from;
    const type = message.type.replace("*", by);
    const sender = role === "buyer" ? order.buyer : order.bundle.seller;
    const conversation = world.conversations.about(order.bundle, order.buyer);
    say(world, conversation, sender, { kind: "order", order, type, status });
  }
  world.tell(channelOfOrder(order), "notify-escrow-order", { orderStatus: status });
  world.events.emit("moved", order);
}

/** Money and goods change hands. What was paid by card goes back there, which nobody here sees. */
function settle({ wallets, clock }: World, order: Order) {
  const { status, buyer, bundle, purchaseAmount, paidFromWallet } = order;
  if (status === "payment_received") wallets.of(buyer).balance -= paidFromWallet;
  if (status === "full_refund_issued") wallets.of(buyer).balance += paidFromWallet;
  if (status === "partial_refund_issued") {
    wallets.of(buyer).balance += Math.min(paidFromWallet, purchaseAmount);
  }
  if (status.endsWith("refund_issued")) order.refundedAt = clock.now();
  if (status === "payment_released") {
    wallets.of(bundle.seller).balance += creditOf(order);
    for (const listing of bundle.listings) listing.status = "sold";
  }
}
