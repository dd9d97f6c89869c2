import { StyleSheet, View } from "react-native";
import { textScaleFactor, useScreenSize } from "../screen_size";
import { AdListingShimmer } from "./ad_listing_shimmer";
import { MoreFromSellerCardShimmer } from "./more_from_seller_card_shimmer";

/** Takes the place of a seller and a row of their listings. */
export function FetchingUserOtherAdsShimmer() {
  const { width } = useScreenSize();
  const cardWidth = (width - 6) / 2.2;
  const card = { aspectRatio: cardWidth / (cardWidth + 55) };
  return (
    <View style={styles.section}>
      <MoreFromSellerCardShimmer />
      <View style={[styles.cards, { height: 220 + 15 * textScaleFactor() }]}>
        {["first", "second", "third"].map((each) => (
          <AdListingShimmer key={each} style={card} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: 16 },
  cards: { flexDirection: "row", gap: 6, marginVertical: 10, overflow: "hidden" },
});
