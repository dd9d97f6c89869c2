import type { FastifyRequest } from "fastify";
import type { Text } from "../http/language.ts";
import { isBoosted, type Listing, type PriceType } from "../world/listings.ts";
import { photo } from "./photo.ts";
import { showBaseUser } from "./user.ts";

export const priceLabels: Record<PriceType, Text> = {
  fixed: { en: "Fixed price", el: "Σταθερή τιμή", bg: "Фиксирана цена" },
  negotiable: { en: "Negotiable", el: "Συζητήσιμη", bg: "По договаряне" },
  free: { en: "Free", el: "Δωρεάν", bg: "Безплатно" },
  ask: { en: "Ask for the price", el: "Ρωτήστε την τιμή", bg: "При запитване" },
};

export function showPrice({ price }: Listing) {
  return {
    amount: price.amount ?? null,
    type: { name: price.type, label: priceLabels[price.type] },
  };
}

export function showListing(request: FastifyRequest, listing: Listing) {
  return {
    id: listing.id,
    title: listing.title.text,
    description: listing.description.text,
    price_details: showPrice(listing),
    image: photo(request, listing.photos[0]).m,
    status: listing.status,
    seller: showBaseUser(request, listing.seller),
    boosted: isBoosted(listing),
    is_favorite: request.person?.favorites.has(listing.id) ?? false,
    favorites_count: listing.favorites,
  };
}
