import { StyleSheet, View } from "react-native";
import type { Listing } from "@/core/data/models/listing";
import { textScaleFactor } from "@/packages/zarnel_ui/screen_size";
import { Strip } from "@/packages/zarnel_ui/scrolling/strip";
import { SoldCardListing } from "./sold_card_listing";

export function RecentlySoldAds({ listings }: { listings: readonly Listing[] }) {
  const scale = textScaleFactor();
  const size = { height: 150 + 10 * scale, width: 100 * scale };
  return (
    <Strip style={styles.strip} contentContainerStyle={styles.row}>
      {listings.map((listing) => (
        <View key={listing.id} style={size}>
          <SoldCardListing listing={listing} />
        </View>
      ))}
    </Strip>
  );
}

const styles = StyleSheet.create({
  strip: { alignSelf: "stretch", flexGrow: 0 },
  row: { paddingHorizontal: 4 },
});
