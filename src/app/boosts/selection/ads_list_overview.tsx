/*
 * Shows the picked listings as a row of six equal squares, with empty ones for places not yet
 * filled.
 */
import { StyleSheet, View } from "react-native";
import { SelectedAdImage } from "@/app/listings/selected_ad_image";
import type { Listing } from "@/core/data/models/listing";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { grey } from "@/packages/zarnel_ui/tokens/colors";

const places = [0, 1, 2, 3, 4, 5];

/** The last place tells how many more there are. */
export function AdsListOverview({ listings }: { listings: readonly Listing[] }) {
  // The 72 is made up of the parent's padding of 16 on both sides and five gaps of 8. On a screen
  // 372 wide each square is 50.
  const size = (useScreenSize().width - 72) / places.length;
  // Nine listings give 3, and six or fewer give 0.
  const hiddenCount = Math.max(0, listings.length - places.length);
  return (
    <View style={styles.row}>
      {places.map((place) => {
        const listing = listings[place];
        if (!listing)
          return <View key={place} style={[styles.free, { width: size, height: size }]} />;
        return (
          <SelectedAdImage
            key={place}
            url={listing.image}
            title={listing.title}
            size={size}
            hiddenCount={place === places.length - 1 ? hiddenCount : 0}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 8 },
  free: { borderRadius: 4, backgroundColor: grey[100] },
});
