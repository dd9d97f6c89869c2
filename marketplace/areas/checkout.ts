/*
 * Sells one listing: the GET shows what it costs with each courier, and the POST checks the
 * purchase, opens an order and passes it to takePayment. Both get their amounts from costsOf and
 * showTotal, so the total a buyer was shown can be compared with the one due at the time of
 * buying. Whether the listing can be mailed decides between a shipment with courier and address
 * and a meeting with neither. The checks in the POST come before openOrder, so a purchase they
 * refuse leaves no order.
 */
import type { FastifyInstance, FastifyRequest } from "fastify";
import { addressOf, remember } from "../http/addresses.ts";
import { signedIn } from "../http/caller.ts";
import { fieldsOf, found, requireFields, type WithId } from "../http/input.ts";
import { meansOf, takePayment } from "../http/payments.ts";
import { forbidden, invalid, Refusal } from "../http/refusal.ts";
import { refuseSecondOrder } from "../http/second_order.ts";
import { showSavedAddress } from "../views/address.ts";
import { showCosts, showTotal } from "../views/costs.ts";
import { showCourier } from "../views/courier.ts";
import { showPrice } from "../views/listing_card.ts";
import { photo } from "../views/photo.ts";
import { showPlace, showUser } from "../views/user.ts";
import { type Courier, couriersFor, serviceFee, shippingCost } from "../world/couriers.ts";
import { isBoosted, isForSale, type Listing } from "../world/listings.ts";
import { priceFor } from "../world/offers.ts";
import { openOrder } from "../world/orders.ts";

type Buying = FastifyRequest<WithId>;

export async function checkout(server: FastifyInstance) {
  const { world } = server;

  server.get<WithId>("/api/items/:id/buy/create", async (request) => {
    const listing = listingForSale(request);
    // The costs can be seen without signing in; only a known person can have an earlier order to
    // be sent back to.
    if (request.person) refuseSecondOrder(request, request.person, [listing]);
    return {
      ad: showForSale(request, listing),
      seller: showUser(request, listing.seller),
      costs: {
        ...showCosts(request, costsOf(request, listing)),
        couriers: showCourierCosts(request, listing),
      },
      parcel_details: { weight: listing.weight },
      default_address: showSavedAddress(request.person?.address),
      is_ready_to_buy: isReady(request, listing),
      // Somebody from elsewhere may not know how far away the seller is.
      confirm_location_before_pay: !listing.canMail && request.person?.place !== listing.place,
      has_no_service_fee: false,
    };
  });

  server.post<WithId>("/api/items/:id/buy", async (request) => {
    const buyer = signedIn(request);
    const listing = listingForSale(request);
    // Asked before isReady, so that a buyer with an order for this listing hears of that order,
    // not that the ad is gone.
    refuseSecondOrder(request, buyer, [listing]);
    if (!isReady(request, listing)) throw notAvailable();
    requireFields(request, "first_name", "last_name");
    const shipment = listing.canMail ? shipmentOf(request, listing) : undefined;
    const costs = costsOf(request, listing, shipment?.courier);
    const total = showTotal(request, costs).total_cost;
    // Number lets the text "1234" match 1234. A missing total becomes NaN, which equals nothing,
    // so it is refused too.
    if (Number(fieldsOf(request).total_cost) !== total) throw invalid({ total_cost: costsMore });
    // The way to pay is settled before anything is stored: if this throws, no address is
    // remembered and no order is opened.
    const means = meansOf(request, total);

    if (shipment) remember(buyer, shipment.deliveryAddress);
    // The order exists before the payment starts, so a second purchase can be refused while the
    // first is still being paid. For a meeting, shipment is undefined and its spread adds nothing.
    const order = openOrder(
      world,
      {
        bundle: world.bundles.of([listing]),
        buyer,
        delivery: shipment ? "SHIPMENT" : "MEETING",
        isAskedFor: false,
        ...costs,
        paidFromWallet: 0,
        ...shipment,
      },
      "payment_pending_authorization",
    );
    return takePayment(request, order, means);
  });
}

function shipmentOf(request: Buying, listing: Listing) {
  const { courier_slug: slug } = fieldsOf(request);
  // The slug is looked up among the couriers for this listing and site only, so one that exists
  // elsewhere is refused like an unknown one.
  const courier = couriersFor(listing, request.site.code).find((each) => each.slug === slug);
  if (!courier) throw invalid({ courier_slug: chooseCourier });
  // The courier goes along because it decides what is needed: a locker courier wants a delivery
  // point, a postal one an address.
  return { courier, weight: listing.weight, deliveryAddress: addressOf(request, courier) };
}

const chooseCourier = {
  en: "Choose a courier",
  el: "Επιλέξτε εταιρεία κούριερ",
  bg: "Изберете куриер",
};

const costsMore = {
  en: "The price has changed. Have another look before you pay.",
  el: "Η τιμή άλλαξε. Ελέγξτε την ξανά πριν πληρώσετε.",
  bg: "Цената се промени. Проверете я отново, преди да платите.",
};

/**
 * A function, so each refusal is a new error made where it is thrown.
 */
const notAvailable = () =>
  new Refusal(404, "not_available", {
    en: "This ad is no longer available",
    el: "Αυτή η αγγελία δεν είναι πλέον διαθέσιμη",
    bg: "Тази обява вече не е активна",
  });

function listingForSale(request: Buying): Listing {
  const listing = found(request.server.world.listings, request.params.id);
  // With nobody signed in, person is undefined and matches no seller, so visitors get past this
  // line.
  if (listing.seller === request.person) throw forbidden();
  if (!isForSale(listing)) throw notAvailable();
  return listing;
}

const isReady = ({ server }: Buying, listing: Listing) => !server.world.orders.isPromised(listing);

function costsOf({ server, person }: Buying, listing: Listing, courier?: Courier) {
  const { world } = server;
  // The price depends on who asks: after an accepted offer of 1234 that buyer gets 1234 as the
  // purchase amount. The service fee is worked out from this amount, without the shipping.
  const purchaseAmount = priceFor(world, world.bundles.of([listing]), person);
  return {
    purchaseAmount,
    shippingCost: courier ? shippingCost(courier, listing.weight) : 0,
    serviceFee: serviceFee(purchaseAmount),
  };
}

/** What is handed over in person has a single entry, which names no courier. */
function showCourierCosts(request: Buying, listing: Listing) {
  const couriers = couriersFor(listing, request.site.code);
  if (couriers.length === 0) {
    return [{ slug: "zarnel-no-courier", ...showTotal(request, costsOf(request, listing)) }];
  }
  // Each entry has the full total with that courier, the very figure that the POST expects back as
  // total_cost.
  return couriers.map((courier) => ({
    slug: courier.slug,
    ...showTotal(request, costsOf(request, listing, courier)),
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
    couriers: couriersFor(listing, request.site.code).map(showCourier(request)),
    place: showPlace(listing.place),
  };
}
