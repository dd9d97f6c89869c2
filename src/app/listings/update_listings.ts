import type { Listing } from "@/core/data/models/listing";

/** Gives the same list when the listing isn't in it. */
export function updateListings(
  listings: readonly Listing[],
  listingId: string,
  isFavorite: boolean,
): readonly Listing[] {
  const listing = listings.find(({ id }) => id === listingId);
  if (!listing) return listings;
  return listings.map((each) => (each === listing ? listing.copyWith({ isFavorite }) : each));
}
