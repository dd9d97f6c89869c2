import { memo } from "react";
import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import type { Listing } from "@/core/data/models/listing";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { CardListingLikeButton } from "./card_listing_like_button";
import { ListingCard } from "./listing_card";
import { openListing } from "./open_listing";

interface BundleCardListingProps {
  listing: Listing;
  isBundled: boolean;
  /** Puts the listing into the bundle or takes it out. */
  onToggle: (listing: Listing) => void;
}

/** The card of a listing that can be bought together with others of its seller. */
export const BundleCardListing = memo(function BundleCardListing({
  listing,
  isBundled,
  onToggle,
}: BundleCardListingProps) {
  return (
    <ListingCard listing={listing} onPress={() => openListing(listing)}>
      {listing.seller && (
        <Tappable
          role="switch"
          aria-checked={isBundled}
          label={t("add_to_bundle")}
          onPress={() => onToggle(listing)}
          hitSlop={8}
          style={[styles.toggle, isBundled && styles.bundled]}
        >
          <ZIcon
            icon={icons.plus}
            size={16}
            color={isBundled ? colors.white : colors.success}
            style={isBundled && styles.turned}
          />
        </Tappable>
      )}
      <CardListingLikeButton listingId={listing.id} isFavorite={listing.isFavorite} />
    </ListingCard>
  );
});

const styles = StyleSheet.create({
  toggle: {
    position: "absolute",
    top: 10,
    left: 10,
    padding: 8,
    borderRadius: 4,
    backgroundColor: colors.white,
  },
  bundled: { backgroundColor: colors.error },
  turned: { transform: [{ rotate: "45deg" }] },
});
