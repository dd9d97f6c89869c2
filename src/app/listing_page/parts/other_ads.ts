import { updateListings } from "@/app/listings/update_listings";
import type { Listing } from "@/core/data/models/listing";
import type { SellerOtherAds, SimilarAds } from "@/core/data/models/listing_strips";
import type { FavoriteListingUpdate } from "@/core/data/repository/changes";

interface Lists {
  readonly sellerOtherProducts?: SellerOtherAds;
  readonly similarProducts?: SimilarAds;
}

export interface OtherAds extends Lists {
  readonly hasSellerOtherProducts: boolean;
  readonly hasSimilarProducts: boolean;
  readonly isFetchingOtherAds: boolean;
  readonly hasFetchFailed: boolean;
}

/** Gives both lists with the listing's heart filled or emptied. */
export function withFavorite(
  { sellerOtherProducts, similarProducts }: Lists,
  { listingId, isFavorite }: FavoriteListingUpdate,
): Lists {
  const updated = (listings: readonly Listing[]) => ({
    listings: updateListings(listings, listingId, isFavorite),
  });
  return {
    sellerOtherProducts: sellerOtherProducts?.copyWith(updated(sellerOtherProducts.listings)),
    similarProducts: similarProducts?.copyWith(updated(similarProducts.listings)),
  };
}
