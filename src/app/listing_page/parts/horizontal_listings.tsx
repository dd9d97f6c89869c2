import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { SimpleCardListing } from "@/app/listings/simple_card_listing";
import type { Listing } from "@/core/data/models/listing";
import { textScaleFactor, useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { Strip } from "@/packages/zarnel_ui/scrolling/strip";

interface HorizontalListingsProps {
  listings: readonly Listing[];
  trailing?: ReactNode;
}

export function HorizontalListings({ listings, trailing }: HorizontalListingsProps) {
  const screen = useScreenSize();
  const height = 220 + 15 * textScaleFactor();
  const usualWidth = (screen.width - 6) / 2.2;
  const card = { height, width: (height * usualWidth) / (usualWidth + 55) };
  return (
    <Strip style={styles.strip} contentContainerStyle={styles.row}>
      {listings.map((listing) => (
        <View key={listing.id} style={card}>
          <SimpleCardListing listing={listing} />
        </View>
      ))}
      {trailing && <View style={card}>{trailing}</View>}
    </Strip>
  );
}

const styles = StyleSheet.create({
  strip: { alignSelf: "stretch", flexGrow: 0 },
  row: { gap: 6, paddingHorizontal: 4 },
});
