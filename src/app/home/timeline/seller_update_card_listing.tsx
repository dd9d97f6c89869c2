import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import { CardListingLikeButton } from "@/app/listings/card_listing_like_button";
import { PriceRow } from "@/app/listings/price_row";
import { ProductNavigationData } from "@/app/listings/product_navigation_data";
import { useImpression } from "@/app/listings/use_impression";
import { push } from "@/app/routing/app_router";
import type { TimelineListing } from "@/core/data/models/timeline";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface SellerUpdateCardListingProps {
  listing: TimelineListing;
  /** A card as wide as the screen shows a larger picture. */
  isFullWidth?: boolean;
}

export const SellerUpdateCardListing = memo(function SellerUpdateCardListing({
  listing,
  isFullWidth = false,
}: SellerUpdateCardListingProps) {
  const { id, title, priceDetails, boosted, isFavorite, seller } = listing;
  const image = isFullWidth ? listing.imageLarge : listing.imageMedium;
  useImpression(id, seller.id);
  const open = () => push("/product", ProductNavigationData.fromTimelineListing(listing, image));
  return (
    <View style={styles.card}>
      <Tappable role="link" onPress={open}>
        <NetworkPicture url={image} fallback={<PictureFallback />} style={styles.picture} />
        <ZText type="bodySmall" numberOfLines={1} style={styles.title}>
          {title}
        </ZText>
        <PriceRow type="bodySmall" priceDetails={priceDetails} isBoosted={boosted} />
      </Tappable>
      <CardListingLikeButton listingId={id} isFavorite={isFavorite} />
    </View>
  );
});

const styles = StyleSheet.create({
  card: { borderRadius: 4, backgroundColor: colors.white, overflow: "hidden" },
  picture: { aspectRatio: 1, backgroundColor: grey[100] },
  title: { margin: 6 },
});
