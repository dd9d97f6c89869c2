/*
 * Tests the tables of order states in two ways. First every target in them is looked up among the
 * keys of its own table, then whole purchases are played move by move, and their last status and
 * both wallets are compared with the expected ending. Each case gets a new world with the same two
 * people, so balances start afresh.
 */
import { beforeEach, expect, test } from "vitest";
import { orderStates } from "./order_states.ts";
import { moveOrder, type Order, openOrder } from "./orders.ts";
import type { Person } from "./people.ts";
import { World } from "./world.ts";

let world: World;
let buyer: Person;
let seller: Person;

beforeEach(() => {
  world = new World();
  const strangers = [...world.people.values()].filter(({ email }) => email?.startsWith("gr"));
  // The first match sells and the second buys, so at least two people must match.
  [seller, buyer] = strangers as [Person, Person];
});

/** Half of it is paid from the wallet. */
function buy(delivery: Order["delivery"], isAskedFor: boolean): Order {
  const [listing] = world.listings.publishedBy(seller);
  if (!listing) throw new Error("There is nothing to buy");
  const bundle = world.bundles.of([listing]);
  const amounts = { purchaseAmount: 2000, shippingCost: 300, serviceFee: 100 };
  // The total is 2000 + 300 + 100 = 2400, of which 1200 come from the wallet.
  const given = { bundle, buyer, delivery, isAskedFor, ...amounts, paidFromWallet: 1200 };
  return openOrder(world, given, isAskedFor ? "payment_requested" : "payment_received");
}

test.each(Object.entries(orderStates))("%s: all ways lead to states that exist", (_, states) => {
  for (const { moves = {}, expires, leadsTo } of Object.values(states)) {
    // The functions in the tables read nothing but isAskedFor, so this stub is enough for them.
    const next = typeof leadsTo === "function" ? leadsTo({ isAskedFor: true } as Order) : leadsTo;
    const ends = [...Object.values(moves).map(({ to }) => to), expires?.to, next];
    // Final states have no ends, and a deadline may have no target; both are skipped.
    for (const end of ends) if (end) expect(Object.keys(states)).toContain(end);
  }
});

/**
 * The seller gets the purchase amount without shipping and fee. The buyer's wallet lacks just the
 * 1200 that it paid.
 */
const sold = { status: "payment_released", seller: 2000, buyer: -1200 };
const refunded = { status: "full_refund_issued", seller: 0, buyer: 0 };
const returned = { status: "partial_refund_issued", seller: 0, buyer: 0 };
/**
 * During a dispute the money is held: the buyer has paid and the seller has nothing yet.
 */
const disputed = { status: "refund_request_disputed", seller: 0, buyer: -1200 };
/**
 * The wallet is untouched, as nothing is taken before the payment.
 */
const unpaid = { status: "payment_request_expired", seller: 0, buyer: 0 };
const accepted = "order-request/approve";
const delivered = `${accepted} parcels/ship deliver`;

// biome-ignore format: a table, a line each
test.each([
  ["SHIPMENT", `${delivered} shipment/approve`, sold],
  ["SHIPMENT", `${accepted} parcels/issue-voucher collect shipment/claim wait`, sold],
  ["SHIPMENT", "wait", refunded],
  ["SHIPMENT", `${accepted} wait`, refunded],
  ["SHIPMENT", `${accepted} parcels/ship wait`, refunded],
  ["SHIPMENT", `${delivered} shipment/reject refund-request/approve return-parcels/ship return/claim wait`, returned],
  ["SHIPMENT", `${delivered} shipment/reject refund-request/approve wait`, sold],
  ["SHIPMENT", `${delivered} shipment/reject wait`, disputed],
  ["SHIPMENT", `${delivered} shipment/reject wait decide-for-buyer`, refunded],
  ["MEETING", `${accepted} meeting/start meeting/restart meeting-item/approve wait`, sold],
  ["MEETING", `${accepted} meeting/start meeting-item/reject wait`, refunded],
  ["MEETING", `${accepted} meeting/cancel meeting-dispute decide-for-seller`, sold],
  ["MEETING", `${accepted} wait`, refunded],
  ["asked for", "wait", unpaid],
  ["asked for", "pay parcels/ship deliver shipment/approve", sold],
] as const)("%s: %s", (kind, moves, end) => {
  const isAskedFor = kind === "asked for";
  const order = buy(isAskedFor ? "SHIPMENT" : kind, isAskedFor);
  for (const move of moves.split(" ")) {
    // Twenty days exceed the longest deadline of fifteen, and one wait can pass several: a meeting
    // that nobody starts takes 7 + 2 days to its refund.
    if (move === "wait") world.clock.turn({ days: 20 });
    else expect(moveOrder(world, order, move), `${move} in ${order.status}`).toBe(true);
  }
  const balances = { seller: world.wallets.of(seller).balance, buyer: world.wallets.of(buyer).balance };
  expect({ status: order.status, ...balances }).toEqual(end);
  // None of these last states allows the seller's approval, so the move has to be refused.
  expect(moveOrder(world, order, accepted)).toBe(false);
});
