import type { FastifyRequest } from "fastify";
import type { Text } from "../http/language.ts";
import { couriersFor, serviceFee, shippingCost } from "../world/couriers.ts";
import { isBoosted, isForSale, type Listing } from "../world/listings.ts";
import { optionsOf, questionsOf } from "../world/questions.ts";
import { translationFor } from "../world/writing.ts";
import { showCategory } from "./category.ts";
import { showCourier } from "./courier.ts";
import { showPrice } from "./listing_card.ts";
import { photo } from "./photo.ts";
import { showPlace, showUser } from "./user.ts";

export function showProduct(request: FastifyRequest, listing: Listing) {
  const { base, person, lang } = request;
  const isOwn = listing.seller === person;
  const isPublished = listing.status === "published";
  const { amount } = listing.price;
  const buyable = !isOwn && isForSale(listing) && amount !== undefined;
  const address = `${base}/api/items/${listing.id}`;
  return {
    id: listing.id,
    title: listing.title.text,
    description: listing.description.text,
    allow_translation: Boolean(translationFor(lang, listing.description)),
    price_details: showPrice(listing),
    images: listing.photos.map((token) => photo(request, token)),
    metadata: showAttributes(listing),
    status_details: showStatus(listing, isOwn),
    published_at: listing.publishedAt.toISOString(),
    expires_at: listing.expiresAt.toISOString(),
    eligible_for_extension:
      isOwn &&
      (isPublished || listing.status === "expired") &&
      listing.expiresAt < request.server.world.clock.in({ days: 7 }),
    shortlink: `${base}/l/${listing.id}`,
    similar_items_url: `${address}/similar`,
    seller_other_items_url: `${address}/seller-other`,
    impressions_url: isOwn ? `${address}/impressions` : null,
    is_favorite: person?.favorites.has(listing.id) ?? false,
    stats: { favorites: listing.favorites },
    boosted: isBoosted(listing),
    has_active_escrow_order: request.server.world.orders.isPromised(listing),
    category: showCategory(listing.category),
    seller: showUser(request, listing.seller),
    place: showPlace(listing.place),
    bids: { enabled: listing.allowsBids, offers: [] },
    buyable,
    can_mail: listing.canMail,
    order_costs: buyable ? showOrderCosts(request, listing, amount) : null,
    parcel_details: listing.canMail
      ? { weight: listing.weight, is_cross_border: listing.site !== request.site.code }
      : null,
    couriers: couriersFor(listing, request.site.code).map(showCourier(request)),
  };
}

function showAttributes({ category, attributes }: Listing) {
  return questionsOf(category).flatMap((question) => {
    const { key, label, kind, unit, units } = question;
    const options = optionsOf(question, attributes);
    const chosenUnit = units?.options.find(({ value }) => value === attributes.get(units.key)?.[0]);
    const values = attributes.get(key)?.map((value) => {
      const option = options.find((each) => each.value === value);
      if (option) return option.label;
      return chosenUnit ? inUnit(value, chosenUnit.label) : [value, unit].filter(Boolean).join(" ");
    });
    if (!values) return [];
    const shown =
      kind === "several" ? { type: "multi", values } : { type: "simple", value: values[0] };
    return [{ name: key, label, ...shown }];
  });
}

const inUnit = (value: string, unit: Text): Text => ({
  en: `${value} ${unit.en}`,
  el: `${value} ${unit.el}`,
  bg: `${value} ${unit.bg}`,
});

/** Why a listing is held back is between its owner and the administrators. */
function showStatus({ status, ruling }: Listing, isOwn: boolean) {
  if (!ruling || !isOwn) return { status };
  return {
    status,
    reason: ruling.reason,
    reason_label: ruling.label,
    resolution: ruling.resolution ?? null,
    comment: ruling.comment ?? null,
    pending_user_action: true,
  };
}

function showOrderCosts(request: FastifyRequest, listing: Listing, euros: number) {
  const purchase = Math.round(euros * 100);
  const fee = serviceFee(purchase);
  const costs = couriersFor(listing, request.site.code)
    .map((courier) => ({ courier, cost: shippingCost(courier, listing.weight) }))
    .sort((a, b) => a.cost - b.cost);
  const cheapest = costs[0]?.cost ?? 0;
  return {
    purchase_amount: showCost(purchase),
    service_fee: showCost(fee),
    shipping_cost: showCost(cheapest),
    total_cost: purchase + fee + cheapest,
    couriers_costs: costs.map(({ courier, cost }) => ({
      name: courier.name,
      slug: courier.slug,
      shipping_cost: showCost(cost),
    })),
    delivery_to_country: request.site.code.toUpperCase(),
  };
}

const showCost = (cents: number) => ({ original_cost: cents, final_cost: cents });
