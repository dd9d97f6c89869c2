/*
 * Lets a seller ask a chosen buyer to pay for a bundle. One route fills the form and the other
 * opens the order, and both start with the same steps: ownBundle, buyerOf and refuseSecondOrder. A
 * request that would be refused for one of those reasons thus fails before the form is shown.
 * Amounts are whole cents throughout.
 */
import type { FastifyInstance, FastifyRequest } from "fastify";
import { signedIn } from "../http/caller.ts";
import { fieldsOf, found, queryOf, type WithId } from "../http/input.ts";
import type { Text } from "../http/language.ts";
import { forbidden, invalid, required } from "../http/refusal.ts";
import { refuseSecondOrder } from "../http/second_order.ts";
import { showBundle } from "../views/bundle.ts";
import { showConversation } from "../views/conversation.ts";
import { showCourier } from "../views/courier.ts";
import { type Bundle, weightOf } from "../world/bundles.ts";
import { type Courier, couriers, requestFee, shippingCost } from "../world/couriers.ts";
import { agreedPrice } from "../world/offers.ts";
import { openOrder } from "../world/orders.ts";
import type { Person } from "../world/people.ts";
import { countryOf } from "../world/places.ts";

/** The smallest amount in cents. */
const smallestAmount = 300;

type Asking = FastifyRequest<WithId>;

/** A seller asks somebody he has talked with to pay. */
export async function paymentRequests(server: FastifyInstance) {
  const { world } = server;

  server.get<WithId>("/api/bundles/:id/payment-request/create", async (request) => {
    const bundle = ownBundle(request);
    const buyer = buyerOf(request, queryOf(request).buyer_id);
    // Asked here as well as on sending, because another order may be opened while the seller fills
    // in the form.
    refuseSecondOrder(request, buyer, bundle.listings);
    return {
      form_values: {
        parcel_measurements: { weight: weightOf(bundle) },
        // Without an agreement the seller names the price.
        default_purchase_amount: agreedPrice(world, bundle, buyer) ?? null,
        min_purchase_amount: smallestAmount,
        service_fee: requestFee,
      },
      form_fields: { couriers: couriers[request.site.code].map(showCourier(request)) },
      item_bundle: showBundle(request, bundle),
      buyer: {
        id: buyer.id,
        name: buyer.name,
        last_seen_country: buyer.place ? countryOf(buyer.place) : "GR",
      },
    };
  });

  server.post<WithId>("/api/bundles/:id/payment-request", async (request) => {
    const bundle = ownBundle(request);
    const fields = fieldsOf(request);
    const buyer = buyerOf(request, fields.buyer_id);
    refuseSecondOrder(request, buyer, bundle.listings);
    // A missing amount becomes 0 and fails the minimum, and text that isn't a number becomes NaN
    // and fails the integer test. 300 passes; 299 and 300.5 don't.
    const purchaseAmount = Number(fields.purchase_amount ?? 0);
    if (!Number.isInteger(purchaseAmount) || purchaseAmount < smallestAmount)
      throw invalid({ purchase_amount: tooLittle });

    const isMeeting = fields.delivery_method === "MEETING";
    // The search is limited to the couriers of the request's site, so an id from another site
    // counts as missing unless the two are to meet.
    const courier = couriers[request.site.code].find(({ id }) => id === fields.courier_id);
    if (!isMeeting && !courier) throw invalid({ courier_id: required });
    // Uses || and not ??, because a missing weight becomes NaN, which ?? would let through.
    const weight = Number(fields.weight) || bundle.listings[0].weight;
    // The last check, in costOf, runs while this argument is being built, so a bad shipping cost
    // still stops the request before an order is opened. Meetings carry no courier, weight or
    // shipping cost.
    openOrder(
      world,
      {
        bundle,
        buyer,
        delivery: isMeeting ? "MEETING" : "SHIPMENT",
        isAskedFor: true,
        purchaseAmount,
        shippingCost: isMeeting || !courier ? 0 : costOf(courier, weight, fields.shipping_cost),
        serviceFee: requestFee,
        paidFromWallet: 0,
        ...(isMeeting ? {} : { courier, weight }),
      },
      "payment_requested",
    );
    const conversation = world.conversations.about(bundle, buyer);
    return { conversation: showConversation(request, conversation, bundle.seller) };
  });
}

/**
 * The texts follow the constant: 300 cents are shown as € 3.
 */
const tooLittle: Text = {
  en: `Ask for € ${smallestAmount / 100} or more`,
  el: `Ζητήστε € ${smallestAmount / 100} και πάνω`,
  bg: `Поискайте € ${smallestAmount / 100} или повече`,
};

/** The post's price is what the seller says. */
function costOf(courier: Courier, weight: number, said: string | undefined): number {
  // An integrated courier has a price of its own, so whatever the seller sent is ignored.
  if (courier.isIntegrated) return shippingCost(courier, weight);
  // A missing cost becomes NaN and is refused, while "0" is accepted as free shipping. "400" gives
  // 400 cents; "4.5" is refused.
  const cost = Number(said ?? Number.NaN);
  if (!Number.isInteger(cost) || cost < 0) throw invalid({ shipping_cost: required });
  return cost;
}

function ownBundle(request: Asking): Bundle {
  const bundle = found(request.server.world.bundles, request.params.id);
  // Compares the objects themselves, so the world has to keep a single object per person.
  if (bundle.seller !== signedIn(request)) throw forbidden();
  return bundle;
}

function buyerOf(request: Asking, id: string | undefined): Person {
  const buyer = found(request.server.world.people, id);
  // Sellers can't ask themselves to pay.
  if (buyer === request.person) throw forbidden();
  return buyer;
}
