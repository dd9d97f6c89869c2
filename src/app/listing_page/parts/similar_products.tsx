import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { PairListings } from "@/app/listings/pair_listings";
import { SimpleCardListing } from "@/app/listings/simple_card_listing";
import type { SimilarAds } from "@/core/data/models/listing_strips";
import { Divider } from "@/packages/zarnel_ui/divider";
import { similarAdHeight } from "@/packages/zarnel_ui/placeholders/fetching_similar_ads_shimmer";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { Rows } from "@/packages/zarnel_ui/scrolling/rows";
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

const gap = 2;

export function ProductSimilarProducts({ ads }: { ads: SimilarAds }) {
  const { width } = useScreenSize();
  return (
    <View style={styles.grid}>
      <Rows
        items={PairListings.fromList(ads.listings)}
        rowHeight={similarAdHeight(width) + gap}
        render={renderPair}
      />
    </View>
  );
}

const renderPair = ({ first, second }: PairListings) => (
  <View style={styles.row}>
    <SimpleCardListing listing={first} />
    {second ? <SimpleCardListing listing={second} /> : <View style={styles.half} />}
  </View>
);

const styles = StyleSheet.create({
  header: { minHeight: 50, justifyContent: "center", paddingHorizontal: 16, paddingVertical: 8 },
  grid: { marginHorizontal: gap },
  row: { flex: 1, flexDirection: "row", columnGap: gap, paddingBottom: gap },
  half: { flex: 1 },
});
