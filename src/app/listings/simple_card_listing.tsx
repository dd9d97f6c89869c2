import { memo } from "react";
import type { Listing } from "@/core/data/models/listing";
import { CardListingLikeButton } from "./card_listing_like_button";
import { ListingCard } from "./listing_card";
import { openListing } from "./open_listing";
import { useImpression } from "./use_impression";

interface SimpleCardListingProps {
  listing: Listing;
  hasLikeButton?: boolean;
  /** Called instead of opening the listing's page. */
  onPress?: (listing: Listing) => void;
}

export const SimpleCardListing = memo(function SimpleCardListing({
  listing,
  hasLikeButton = true,
  onPress = openListing,
}: SimpleCardListingProps) {
  useImpression(listing.id, listing.seller?.id);
  return (
    <ListingCard listing={listing} onPress={() => onPress(listing)}>
      {hasLikeButton && (
        <CardListingLikeButton listingId={listing.id} isFavorite={listing.isFavorite} />
      )}
    </ListingCard>
  );
});
