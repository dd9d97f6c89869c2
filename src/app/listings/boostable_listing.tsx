/*
 * Renders listing cards with a button for boosting: one that boosts a single listing, and one that
 * marks listings for a selection. Both put the number of favourites on the picture and are
 * memoised, so a card in a long list is drawn anew only when its props change. Callers should
 * therefore pass handlers that stay the same between renders.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import type { Listing } from "@/core/data/models/listing";
import { SecondaryButton } from "@/packages/zarnel_ui/buttons/secondary_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors, grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { FavoritesCount } from "./favorites_count";
import { ListingCard } from "./listing_card";
import { openListing } from "./open_listing";

interface BoostableListingProps {
  listing: Listing;
  /** Called instead of opening the page with the listing's boosts. */
  onBoost?: (listing: Listing) => void;
}

/**
 * Stands outside the component so that the default handler is the same function on each render.
 */
const openBoosts = ({ id }: Listing) => push("/boost_ad", { adId: id });

export const BoostableListing = memo(function BoostableListing({
  listing,
  onBoost = openBoosts,
}: BoostableListingProps) {
  // A boosted listing gets a disabled button without a handler, so it can't be boosted again from
  // here.
  const button = listing.isBoosted ? (
    <SecondaryButton.filled
      isFullWidth
      style={styles.button}
      isDisabled
      label={t("boosted")}
      icon={icons.boost}
      fontColor={colors.white}
    />
  ) : (
    <SecondaryButton.outlined
      isFullWidth
      style={styles.button}
      label={t("boost")}
      icon={icons.boost}
      iconColor={primary.main}
      fontColor={grey.main}
      onPress={() => onBoost(listing)}
    />
  );
  // The card and its button do different things: the card opens the listing, the button starts the
  // boost.
  return (
    <ListingCard
      listing={listing}
      onPress={() => openListing(listing)}
      onPicture={<FavoritesCount count={listing.favoritesCount} />}
      button={button}
    />
  );
});

interface BoostSelectableListingProps {
  listing: Listing;
  /**
   * The selection belongs to the parent. The card only reports a press through onToggle and
   * changes when this value comes back changed.
   */
  isSelected: boolean;
  onToggle: (listing: Listing) => void;
}

export const BoostSelectableListing = memo(function BoostSelectableListing({
  listing,
  isSelected,
  onToggle,
}: BoostSelectableListingProps) {
  // Unlike the card above, this one gets no onPress, so a listing is selected with the button
  // alone.
  return (
    <ListingCard
      listing={listing}
      onPicture={<FavoritesCount count={listing.favoritesCount} />}
      button={
        <SecondaryButton.outlined
          isFullWidth
          style={styles.button}
          label={t(isSelected ? "deselect" : "select")}
          fontColor={grey.main}
          isSelected={isSelected}
          onPress={() => onToggle(listing)}
        />
      }
    >
      {isSelected && (
        <View style={styles.badge}>
          <ZIcon icon={icons.checkThin} size={12} color={colors.white} />
        </View>
      )}
    </ListingCard>
  );
});

/**
 * The badge is a circle: an icon of 12 with a padding of 6 on each side makes 24, and the radius
 * is half of that. It is placed 10 from the card's top right corner.
 */
const styles = StyleSheet.create({
  button: { paddingHorizontal: 4 },
  badge: {
    position: "absolute",
    top: 10,
    right: 10,
    padding: 6,
    borderRadius: 12,
    backgroundColor: colors.success,
  },
});
