import type { FastifyInstance } from "fastify";
import { fieldsOf, found } from "../http/input.ts";
import { notFound } from "../http/refusal.ts";
import { boostPackages, orderBoost } from "../world/boosts.ts";
import type { Span } from "../world/clock.ts";
import { couriers } from "../world/couriers.ts";
import { deal, moveSimply } from "../world/deals.ts";
import { isForSale } from "../world/listings.ts";
import { offer } from "../world/offers.ts";
import { placeOrder } from "../world/orders.ts";
import type { PaymentProfile } from "../world/payment_profiles.ts";
import { endPayout } from "../world/wallets.ts";

/** Buyer and seller are e-mail addresses, the courier is a slug; without one the two meet. */
interface WantedOrders {
  buyer: string;
  seller: string;
  courier?: string;
  isAskedFor?: boolean;
  moves?: string[];
  times?: number;
}

/** What tests may do to the world as a whole. */
export async function control(server: FastifyInstance) {
  const { listings, orders, people } = server.world;

  server.post("/_control/reset", async () => {
    server.world.reset();
    return { success: true };
  });

  server.post("/_control/minimum-version", async (request) => {
    const { version } = fieldsOf(request);
    server.world.minimumVersion = version ?? "1.0.0";
    return { success: true };
  });

  /** The e-mails and SMS that were sent, the last one first. */
  server.get("/_control/letters", async () => ({ letters: server.world.letters }));

  /** Members of the remote configuration, which replace the usual ones. */
  server.post("/_control/configuration", async (request) => {
    Object.assign(server.world.configuration, request.body);
    return { success: true };
  });

  /** {email, change}: "change" has members of a person; dates are ISO texts, sets are lists. */
  server.post("/_control/person", async (request) => {
    const { email, change } = request.body as { email: string; change: Record<string, unknown> };
    const person = server.world.people.withEmail(email);
    if (!person) throw notFound();
    const dates = ["blockedUntil", "vacationUntil"];
    for (const [name, value] of Object.entries(change)) {
      const isDate = dates.includes(name) && typeof value === "string";
      const isSet = Array.isArray(value);
      const made = isDate ? new Date(value) : isSet ? new Set(value) : (value ?? undefined);
      Object.assign(person, { [name]: made });
    }
    return { success: true };
  });

  /** {days, hours, minutes, seconds}: time passes, and all happens that is due by then. */
  server.post("/_control/clock", async (request) => {
    server.world.clock.turn(request.body as Span);
    return { now: server.world.clock.now() };
  });

  /** {id, move}: what couriers, the payment provider or the staff do; {id, status}: any status. */
  server.post("/_control/order", async (request) => {
    const { id, move, status } = fieldsOf(request);
    const order = found(orders, id);
    if (status) placeOrder(server.world, order, status);
    else if (!moveSimply(server.world, order, move ?? "")) throw notFound();
    return { status: order.status };
  });

  /** {buyer, seller, courier, isAskedFor, moves, times}: a purchase that has come this far. */
  server.post("/_control/orders", async (request) => {
    const wanted = request.body as WantedOrders;
    const [buyer, seller] = [wanted.buyer, wanted.seller].map((email) => people.withEmail(email));
    if (!buyer || !seller) throw notFound();
    const courier = Object.values(couriers)
      .flat()
      .find(({ slug }) => slug === wanted.courier);
    const { isAskedFor = false, moves = [], times = 1 } = wanted;
    const free = listings
      .publishedBy(seller)
      .filter((listing) => isForSale(listing) && !orders.activeOf(buyer, [listing]));
    const ids = Array.from({ length: times }, (_, index) => {
      const listing = free[index % free.length];
      if (!listing) throw notFound();
      return deal(server.world, {
        buyer,
        bundle: server.world.bundles.of([listing]),
        courier,
        isAskedFor,
        moves,
      }).id;
    });
    return { ids };
  });

  /** {conversation, by, amount}: one of the two proposes a price in cents. */
  server.post("/_control/offer", async (request) => {
    const { conversation, by, amount } = fieldsOf(request);
    const person = people.withEmail(by);
    if (!person) throw notFound();
    const talk = found(server.world.conversations, conversation);
    return { id: offer(server.world, talk, person, Number(amount)).id };
  });

  /** {email, balance}: cents in somebody's wallet. */
  server.post("/_control/wallet", async (request) => {
    const { email, balance } = fieldsOf(request);
    const person = server.world.people.withEmail(email);
    if (!person) throw notFound();
    server.world.wallets.of(person).balance = Number(balance);
    return { success: true };
  });

  /** {email, item}: somebody has ordered a boost for a listing, and not paid it. */
  server.post("/_control/boost", async (request) => {
    const { email, item } = fieldsOf(request);
    const owner = people.withEmail(email);
    const [cheapest] = boostPackages;
    if (!owner || !cheapest) throw notFound();
    const boosted = [found(listings, item)];
    return { id: orderBoost(server.world, { owner, listings: boosted, package: cheapest }).id };
  });

  /** {email, change}: members of a payment profile, such as {"kycStatus": "refused"}. */
  server.post("/_control/payment-profile", async (request) => {
    const { email, change } = request.body as { email: string; change: Partial<PaymentProfile> };
    const person = server.world.people.withEmail(email);
    Object.assign(found(server.world.paymentProfiles, person?.id), change);
    return { success: true };
  });

  /** {id, hasWorked}: a payout reaches the bank, or comes back. */
  server.post("/_control/payout", async (request) => {
    const { id, hasWorked } = request.body as { id: string; hasWorked: boolean };
    endPayout(server.world, found(server.world.payouts, id), hasWorked);
    return { success: true };
  });

  /** {channel, event, data}: an event on a realtime channel. */
  server.post("/_control/realtime", async (request) => {
    const { channel, event, data } = request.body as {
      channel: string;
      event: string;
      data: unknown;
    };
    server.world.tell(channel, event, data);
    return { success: true };
  });
}
