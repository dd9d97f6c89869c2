import { StyleSheet, View } from "react-native";
import { useScreenSize } from "../screen_size";
import { AdListingShimmer } from "./ad_listing_shimmer";

const gap = 2;

/** The width of a card among the similar listings, divided by its height. */
export function similarAdRatio(screenWidth: number): number {
  return (screenWidth - 3 * gap) / 2 / (screenWidth / 2 + 50);
}

/** There are as many as a screen shows. */
export function FetchingSimilarAdsShimmer({ isStill }: { isStill?: boolean }) {
  const { width, height } = useScreenSize();
  const aspectRatio = similarAdRatio(width);
  const rows = Math.ceil((height * aspectRatio * 2) / width);
  return (
    <View style={styles.grid}>
      {[...Array(rows * 2).keys()].map((place) => (
        <View key={place} style={[styles.cell, { aspectRatio }]}>
          <AdListingShimmer isStill={isStill} style={styles.card} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: "row", flexWrap: "wrap", gap, marginHorizontal: gap },
  cell: { minWidth: "45%", flexGrow: 1 },
  // The shape is as much smaller than its cell as the card that takes its place.
  card: { flex: 1, margin: 6 },
});
