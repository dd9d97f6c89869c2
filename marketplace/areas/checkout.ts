import type { FastifyInstance, FastifyRequest } from "fastify";
import { addressOf } from "../http/addresses.ts";
import { signedIn } from "../http/caller.ts";
import { fieldsOf, found, type WithId } from "../http/input.ts";
import { meansOf, takePayment } from "../http/payments.ts";
import { forbidden, invalid, Refusal } from "../http/refusal.ts";
import { refuseSecondOrder } from "../http/second_order.ts";
import { showSavedAddress } from "../views/address.ts";
import { showCosts, showTotal } from "../views/costs.ts";
import { showCourier } from "../views/courier.ts";
import { showPrice } from "../views/listing_card.ts";
import { photo } from "../views/photo.ts";
import { showPlace, showUser } from "../views/user.ts";
import { couriersFor, serviceFee, shippingCost } from "../world/couriers.ts";
import { isBoosted, type Listing } from "../world/listings.ts";
import { openOrder } from "../world/orders.ts";

type Buying = FastifyRequest<WithId>;

/** Buying a listing at its price. */
export async function checkout(server: FastifyInstance) {
  const { world } = server;

  server.get<WithId>("/api/items/:id/buy/create", async (request) => {
    const listing = listingForSale(request);
    if (request.person) refuseSecondOrder(request, request.person, [listing]);
    return {
      ad: showForSale(request, listing),
      seller: showUser(request, listing.seller),
      costs: {
        ...showCosts(request, costsOf(listing, 0)),
        couriers: showCourierCosts(request, listing),
      },
      parcel_details: { weight: listing.weight },
      default_address: showSavedAddress(request.person?.address),
      is_ready_to_buy: isReady(request, listing),
      confirm_location_before_pay: false,
      has_no_service_fee: false,
    };
  });

  server.post<WithId>("/api/items/:id/buy", async (request) => {
    const buyer = signedIn(request);
    const listing = listingForSale(request);
    refuseSecondOrder(request, buyer, [listing]);
    if (!isReady(request, listing)) throw notAvailable();
    const { courier_slug: slug, total_cost: expected } = fieldsOf(request);
    const courier = couriersFor(listing, request.site.code).find((each) => each.slug === slug);
    if (!courier) throw invalid({ courier_slug: chooseCourier });
    const deliveryAddress = addressOf(request, courier);
    const costs = costsOf(listing, shippingCost(courier, listing.weight));
    const total = showTotal(request, costs).total_cost;
    if (Number(expected) !== total) throw invalid({ total_cost: costsMore });
    const means = meansOf(request, total);

    buyer.address = deliveryAddress;
    const order = openOrder(
      world,
      {
        bundle: world.bundles.of([listing]),
        buyer,
        delivery: "SHIPMENT",
        isAskedFor: false,
        ...costs,
        paidFromWallet: 0,
        courier,
        weight: listing.weight,
        deliveryAddress,
      },
      "payment_pending_authorization",
    );
    return takePayment(request, order, means);
  });
}

const chooseCourier = {
  en: "Choose a courier",
  el: "Επιλέξτε courier",
  bg: "Изберете куриер",
};

const costsMore = {
  en: "The price has changed. Have another look before you pay.",
  el: "Η τιμή άλλαξε. Ελέγξτε την ξανά πριν πληρώσετε.",
  bg: "Цената се промени. Проверете я отново, преди да платите.",
};

const notAvailable = () =>
  new Refusal(404, "not_available", {
    en: "This listing is no longer available",
    el: "Αυτή η αγγελία δεν είναι πλέον διαθέσιμη",
    bg: "Тази обява вече не е активна",
  });

function listingForSale(request: Buying): Listing {
  const listing = found(request.server.world.listings, request.params.id);
  if (listing.seller === request.person) throw forbidden();
  if (listing.status !== "published" || !listing.price.amount) throw notAvailable();
  return listing;
}

const isReady = ({ server }: Buying, listing: Listing) =>
  listing.canMail && !server.world.orders.isPromised(listing);

function costsOf({ price }: Listing, shipping: number) {
  const purchaseAmount = Math.round((price.amount ?? 0) * 100);
  return { purchaseAmount, shippingCost: shipping, serviceFee: serviceFee(purchaseAmount) };
}

/** An only entry that names no courier says that the thing can't be sent. */
function showCourierCosts(request: Buying, listing: Listing) {
  const couriers = couriersFor(listing, request.site.code);
  if (couriers.length === 0) {
    return [{ slug: "zarnel-no-courier", ...showTotal(request, costsOf(listing, 0)) }];
  }
  return couriers.map((courier) => ({
    slug: courier.slug,
    ...showTotal(request, costsOf(listing, shippingCost(courier, listing.weight))),
  }));
}

function showForSale(request: Buying, listing: Listing) {
  return {
    id: listing.id,
    title: listing.title.text,
    price_details: showPrice(listing),
    image: photo(request, listing.photos[0]).m,
    url: `${request.base}/l/${listing.id}`,
    seller: showUser(request, listing.seller),
    can_mail: listing.canMail,
    boosted: isBoosted(listing),
    couriers: couriersFor(listing, request.site.code).map(showCourier),
    place: showPlace(listing.place),
  };
}
