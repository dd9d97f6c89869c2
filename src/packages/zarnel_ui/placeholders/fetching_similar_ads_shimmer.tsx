import { StyleSheet, View } from "react-native";
import { useScreenSize } from "../screen_size";
import { AdListingShimmer } from "./ad_listing_shimmer";

const gap = 2;

/** The height of a card among the similar listings. */
export const similarAdHeight = (screenWidth: number) => screenWidth / 2 + 50;

/** There are as many as a screen shows. */
export function FetchingSimilarAdsShimmer({ isStill }: { isStill?: boolean }) {
  const { width, height } = useScreenSize();
  const rowHeight = similarAdHeight(width);
  return (
    <View style={styles.grid}>
      {[...Array(Math.ceil(height / rowHeight)).keys()].map((row) => (
        <View key={row} style={[styles.row, { height: rowHeight }]}>
          <AdListingShimmer isStill={isStill} style={styles.card} />
          <AdListingShimmer isStill={isStill} style={styles.card} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { gap, marginHorizontal: gap },
  row: { flexDirection: "row", gap },
  // The shape is as much smaller than its half of the row as the card that takes its place.
  card: { flex: 1, margin: 6 },
});
