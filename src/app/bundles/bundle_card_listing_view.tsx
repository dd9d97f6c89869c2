/*
 * Shows a listing as a card with a like button and a switch that puts it in a bundle or takes it
 * out. The bundle's content lives in BundleManagerCubit; the card keeps no copy, so the switch
 * follows changes made elsewhere too.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { CardListingLikeButton } from "@/app/listings/card_listing_like_button";
import { ListingCard } from "@/app/listings/listing_card";
import { openListing } from "@/app/listings/open_listing";
import { BundleListing } from "@/core/data/models/bundle";
import type { Listing } from "@/core/data/models/listing";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { BundleManagerCubit } from "./bundle_manager_cubit";

/**
 * Thanks to memo the card skips a render by its parent when it gets the same listing object. The
 * bundle switch still updates, as it listens to the cubit itself.
 */
export const BundleCardListing = memo(function BundleCardListing({
  listing,
}: {
  listing: Listing;
}) {
  return (
    <ListingCard listing={listing} onPress={() => openListing(listing)}>
      {listing.seller && <BundleButton listing={listing} sellerId={listing.seller.id} />}
      <CardListingLikeButton listingId={listing.id} isFavorite={listing.isFavorite} />
    </ListingCard>
  );
});

/**
 * The seller's id is passed separately because a listing may lack a seller. The card has checked
 * that, and draws no switch without one.
 */
function BundleButton({ listing, sellerId }: { listing: Listing; sellerId: string }) {
  const bundles = useBloc(BundleManagerCubit);
  const isBundled = useBlocState(bundles, (state) => state.isBundled(listing, sellerId));
  const toggle = () => {
    // Only adding needs the conversion to a BundleListing; removing takes the listing as it is.
    if (isBundled) bundles.removeFromBundle(listing, sellerId);
    else bundles.addtoBundle(BundleListing.fromListing(listing), sellerId);
  };
  // The label stays the same in both states, and aria-checked tells which one it is.
  return (
    <Tappable
      role="switch"
      aria-checked={isBundled}
      label={t("add_to_bundle")}
      onPress={toggle}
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
  );
}

/**
 * When bundled, the plus is turned by 45 degrees and so becomes a cross, white on the error
 * colour.
 */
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
