/*
 * Shows all given listings as thumbnails in one strip that scrolls sideways.
 */
import { StyleSheet, View } from "react-native";
import { SelectedAdImage } from "@/app/listings/selected_ad_image";
import type { Listing } from "@/core/data/models/listing";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { Strip } from "@/packages/zarnel_ui/scrolling/strip";

interface HorizontalAdsListProps {
  listings: readonly Listing[];
  onRemove?: (listing: Listing) => void;
}

/** Five of these fit beside each other. */
export const useThumbnailSize = () => (useScreenSize().width - 64) / 5;

/**
 * Without onRemove each image gets undefined instead of a handler, as on the order page, where the
 * ads are fixed.
 */
export function HorizontalAdsList({ listings, onRemove }: HorizontalAdsListProps) {
  // The 64 covers 16 at both edges and four gaps of 8, so a width of 364 gives 60.
  const size = useThumbnailSize();
  return (
    <Strip style={styles.strip}>
      <View style={styles.row}>
        {listings.map((listing) => (
          <SelectedAdImage
            key={listing.id}
            url={listing.image}
            title={listing.title}
            size={size}
            onRemove={onRemove && (() => onRemove(listing))}
          />
        ))}
      </View>
    </Strip>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  row: { flexDirection: "row", gap: 8 },
});
