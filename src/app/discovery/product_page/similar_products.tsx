/*
 * Shows the heading and the grid for similar listings. They are separate components, so the
 * heading can already stand while the listings are being fetched.
 */
import { StyleSheet, View } from "react-native";
import { ListingsGrid } from "@/app/common/listings/listings_grid";
import { SimpleCardListing } from "@/app/common/listings/simple_card_listing";
import { t } from "@/app/common/t";
import type { Listing } from "@/core/data/models/listing";
import type { SimilarAds } from "@/core/data/models/listing_strips";
import { Divider } from "@/packages/zarnel_ui/divider";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function ProductSimilarProductsHeader() {
  return (
    <View>
      <Divider />
      <View style={styles.header}>
        <ZText role="heading" aria-level={2} type="bodyLarge">
          {t("more_like_this")}
        </ZText>
      </View>
      <Divider />
    </View>
  );
}

/** Listings that resemble the one above them. */
export const ProductSimilarProducts = ({ ads }: { ads: SimilarAds }) => (
  <ListingsGrid listings={ads.listings} renderCard={renderCard} />
);

/**
 * Defined once outside the component, so the grid gets the same function on each render.
 */
const renderCard = (listing: Listing) => <SimpleCardListing listing={listing} />;

const styles = StyleSheet.create({
  header: { height: 50, justifyContent: "center", paddingHorizontal: 16 },
});
