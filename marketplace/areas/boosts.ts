/*
 * Sells promotion for a person's own listings: it quotes prices, records an order, takes payment
 * for it and hands the paid order to boost. Paid orders start in place, which refuses a new one
 * while another is pending; the free boost goes around it and calls orderBoost directly. Routes
 * that pay or cancel an order get it from unpaidOrder, so ownership and state are checked before
 * anything changes. Answers show an order through showBoostOrder, which works out the amounts
 * again from the package and the number of listings.
 */
import type { FastifyInstance, FastifyRequest } from "fastify";
import { signedIn } from "../http/caller.ts";
import { fieldsOf, found, type WithId } from "../http/input.ts";
import { tooLate } from "../http/order_moves.ts";
import { ownListing } from "../http/own.ts";
import { pageOf } from "../http/paging.ts";
import { forbidden, invalid, notFound, Refusal, required } from "../http/refusal.ts";
import { showListing } from "../views/listing_card.ts";
import {
  type BoostOrder,
  type BoostPackage,
  boost,
  boostCosts,
  boostPackages,
  discountFor,
  fixedFee,
  freeBoost,
  isToBePaid,
  orderBoost,
  pendingBoost,
  vatRate,
} from "../world/boosts.ts";
import { isBoosted, type Listing } from "../world/listings.ts";

/** The payment sheet of the card provider can end with these. */
const cardOutcomes: Record<string, BoostOrder["status"]> = {
  Authorised: "payment_received",
  Pending: "payment_pending_provider_action",
  Received: "payment_pending_provider_action",
  Refused: "payment_attempt_failed",
  Error: "payment_attempt_failed",
};

export async function boosts(server: FastifyInstance) {
  const { world } = server;

  server.get("/api/boosts/promote/packages", async (request) => ({
    packages: boostPackages.map(showPackage),
    ...showFreeBoost(request),
  }));

  // The short way for a single listing. The id is turned into text before the lookup, so a body
  // with the number 7 and one with "7" ask for the same listing.
  server.post("/api/boosts/promote", async (request) => {
    const listing = ownListing(request, String(fieldsOf(request).item_id));
    const order = place(request, [listing]);
    return {
      order: showBoostOrder(request, order),
      ad: showListing(request, listing),
      package: order.package.name,
    };
  });

  // Only a quote: nothing is stored, and neither a pending order nor the status of the listings is
  // looked at. Those checks wait until place.
  server.post("/api/boosts/orders/create", async (request) => {
    signedIn(request);
    const listings = wantedListings(request);
    const chosen = wantedPackage(request);
    const { cost, vat, total } = boostCosts(chosen, listings.length);
    return {
      packages: boostPackages.map(showPackage),
      items: listings.map((listing) => showListing(request, listing)),
      costs: {
        fixed_fee: fixedFee,
        cost,
        total_cost: total,
        vat_amount: vat,
        vat_rate: vatRate,
        total_discount_rate: discountFor(listings.length),
        package_name: chosen.name,
        package_price: chosen.price,
        package_quantity: listings.length,
      },
    };
  });

  server.post("/api/boosts/orders", async (request) => {
    const listings = wantedListings(request);
    // Checked before place, so an order without listings is never recorded, and the caller hears
    // of the empty list even if another order is pending.
    if (listings.length === 0) throw invalid({ items: required });
    return { order: showBoostOrder(request, place(request, listings)) };
  });

  // Having no pending order is a normal answer here, not an error: 204 without a body.
  server.get("/api/boosts/orders/_pending", async (request, reply) => {
    const order = pendingBoost(world, signedIn(request));
    return order ? { order: showBoostOrder(request, order) } : reply.status(204).send();
  });

  // The filter runs before pageOf, so pages are cut from the fitting listings alone and don't come
  // out half empty.
  const ownListings = (request: FastifyRequest, fits: (listing: Listing) => boolean) => {
    const listings = world.listings.publishedBy(signedIn(request)).filter(fits);
    const { items, paginator } = pageOf(request, listings);
    return { items: items.map((listing) => showListing(request, listing)), paginator };
  };
  server.get("/api/boosts/boosted-items", async (request) => ownListings(request, isBoosted));
  server.get("/api/boosts/orders/_items", async (request) => ownListings(request, () => true));

  server.post("/api/boosts/orders/payment-methods", async (request) => {
    signedIn(request);
    const name = { en: "Cards", el: "Κάρτες", bg: "Карти" };
    return { paymentMethods: [{ name, type: "scheme", brands: ["visa", "mc"] }] };
  });

  server.post<WithId>("/api/boosts/orders/:id/pay/mango-wallet", async (request) => {
    const order = unpaidOrder(request);
    const wallet = world.wallets.of(order.owner);
    const { total } = boostCosts(order.package, order.listings.length);
    // A balance that equals the total is enough: 500 against 500 passes and leaves 0.
    if (wallet.balance < total) {
      throw new Refusal(422, "insufficient_balance", {
        en: "There isn't enough money in your wallet",
        el: "Το υπόλοιπο του πορτοφολιού σας δεν επαρκεί",
        bg: "Няма достатъчно пари в портфейла ви",
      });
    }
    // There is no await between the comparison above and this line, so no other request can spend
    // the same money in between. Keep it that way when changing this handler.
    wallet.balance -= total;
    boost(world, order);
    return { success: true };
  });

  /** The card provider's payment sheet, whose user chose how the payment ends. */
  server.post<WithId>("/api/boosts/orders/:id/payments", async (request) => {
    const order = unpaidOrder(request);
    const { resultCode = "" } = fieldsOf(request);
    // A code without an entry, such as "Cancelled", gives undefined. Then neither branch below
    // runs: the order keeps its status and the code is merely echoed.
    const status = cardOutcomes[resultCode];
    // A received payment isn't written as a status here; the order goes to boost, as it does after
    // a wallet payment. The other outcomes only change the status.
    if (status === "payment_received") boost(world, order);
    else if (status) order.status = status;
    return { resultCode };
  });

  server.post<WithId>("/api/boosts/orders/:id/cancel", async (request) => {
    // unpaidOrder throws before the assignment, so an order that is no longer to be paid can't be
    // cancelled.
    unpaidOrder(request).status = "cancelled";
    return { success: true };
  });

  // Creates nothing in spite of its path: it only tells whether a free boost is left.
  server.get("/api/boosts/free-promo/create", async (request) => showFreeBoost(request));

  server.post<WithId>("/api/boosts/free-promo/activate/:id", async (request) => {
    const owner = signedIn(request);
    const listing = ownListing(request, request.params.id);
    // No free boosts left, or a listing that is boosted already, ends here, before the counter
    // goes down. A free boost is therefore not spent on a listing that has one running.
    if (!owner.freeBoosts || isBoosted(listing)) throw forbidden();
    owner.freeBoosts--;
    // The order is recorded and boosted in one go, with no payment step. A pending paid order
    // doesn't stand in the way, since place isn't asked.
    const order = orderBoost(world, { owner, listings: [listing], package: freeBoost });
    boost(world, order);
    return { order: showBoostOrder(request, order) };
  });
}

/** One order after the other: an unpaid one is paid or cancelled first. */
function place(request: FastifyRequest, listings: Listing[]): BoostOrder {
  const owner = signedIn(request);
  const { world } = request.server;
  // Looked up first, so a pending order is reported even if the new request has other mistakes.
  // The refusal carries that order, which lets the client offer to pay or cancel it.
  const pending = pendingBoost(world, owner);
  if (pending) {
    throw new Refusal(
      409,
      "active_order_already_exists",
      {
        en: "Pay or cancel your last order first",
        el: "Πληρώστε ή ακυρώστε πρώτα την προηγούμενη παραγγελία σας",
        bg: "Първо платете или отменете последната си поръчка",
      },
      { order: showBoostOrder(request, pending) },
    );
  }
  // One listing that isn't published refuses the whole order; nothing is ordered for the rest.
  if (listings.some(({ status }) => status !== "published")) throw forbidden();
  // The arguments are evaluated before the call, so an unknown package throws while nothing has
  // been recorded yet.
  return orderBoost(world, { owner, listings, package: wantedPackage(request) });
}

/**
 * The Set drops repeated ids, so nobody pays twice for one listing: ad_id values 7, "7" and 9
 * become two listings. Anything but a list counts as empty, and each id has to pass ownListing.
 */
function wantedListings(request: FastifyRequest): Listing[] {
  const { items } = request.body as { items?: { ad_id?: unknown }[] };
  const ids = new Set((Array.isArray(items) ? items : []).map((item) => String(item.ad_id)));
  return [...ids].map((id) => ownListing(request, id));
}

function wantedPackage(request: FastifyRequest): BoostPackage {
  const wanted = boostPackages.find(({ name }) => name === fieldsOf(request).package);
  if (!wanted) throw notFound();
  return wanted;
}

/**
 * Ownership comes before state: for somebody else's order the answer is notFound, which tells
 * nothing about whether it was paid.
 */
function unpaidOrder(request: FastifyRequest<WithId>): BoostOrder {
  const order = found(request.server.world.boostOrders, request.params.id);
  if (order.owner !== signedIn(request)) throw notFound();
  if (!isToBePaid(order)) throw tooLate();
  return order;
}

const showFreeBoost = (request: FastifyRequest) => ({
  ad_boost_promo: signedIn(request).freeBoosts ? { package: { name: freeBoost.name } } : null,
});

function showPackage(offered: BoostPackage) {
  const { name, price, days } = offered;
  const [week] = boostPackages;
  // What the same days would cost at the rate of the first package. If that one is 7 days for 300,
  // then 14 days come to 600; a 14-day package at 500 shows fixedFee + 600 as its undiscounted
  // price. The first package equals its own rate and shows null.
  const byTheWeek = week ? (week.price * days) / week.days : price;
  return {
    name,
    price,
    marketing_price: boostCosts(offered, 1).total,
    marketing_undiscounted_price: byTheWeek > price ? fixedFee + byTheWeek : null,
    duration: days,
  };
}

function showBoostOrder(request: FastifyRequest, order: BoostOrder) {
  const { id, status, listings, package: chosen } = order;
  const costs = boostCosts(chosen, listings.length);
  // Each share is rounded by itself, so the items needn't add up to the order: 1000 over 3
  // listings gives 333 each, 999 together. The amounts of the order itself aren't taken from
  // these.
  const share = (cents: number) => Math.round(cents / listings.length);
  return {
    id,
    status,
    vat_rate: String(vatRate),
    cost: costs.cost,
    total_cost: costs.total,
    vat_amount: costs.vat,
    created_at: order.createdAt.toISOString(),
    package: chosen.name,
    items: listings.map((listing) => ({
      id: `${id}-${listing.id}`,
      package: chosen.name,
      vat_rate: String(vatRate),
      vat_amount: share(costs.vat),
      price: share(costs.cost),
      total_price: share(costs.total),
      ad: showListing(request, listing),
    })),
  };
}
