import { Fragment } from "react";
import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import { t } from "@/app/common/t";
import type { BundleListing } from "@/core/data/models/bundle";
import { RoundedIconButton } from "@/packages/zarnel_ui/controls/rounded_icon_button";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { scaledLines } from "@/packages/zarnel_ui/screen_size";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface BundleListProps {
  listings: readonly BundleListing[];
  onOpen: (listing: BundleListing) => void;
  /** Given only for a bundle that is still being gathered. Such a bundle shows prices, too. */
  onRemove?: (listing: BundleListing) => void;
}

export function BundleList({ listings, onOpen, onRemove }: BundleListProps) {
  return (
    <View style={styles.list}>
      {listings.map((listing, index) => (
        <Fragment key={listing.id}>
          {index > 0 && <Divider />}
          <View style={styles.row}>
            <Tappable role="link" onPress={() => onOpen(listing)} style={styles.listing}>
              <NetworkPicture
                url={listing.image}
                fallback={<PictureFallback size={24} />}
                style={styles.picture}
              />
              <View style={styles.texts}>
                <ZText type="bodyLarge" numberOfLines={scaledLines(1)}>
                  {listing.title}
                </ZText>
                {onRemove && <ZText type="labelLarge">{listing.priceDetails.formatted}</ZText>}
              </View>
            </Tappable>
            {onRemove && (
              <RoundedIconButton
                icon={icons.remove}
                label={`${t("remove_from_bundle")}: ${listing.title}`}
                iconSize={20}
                iconColor={colors.error}
                onTap={() => onRemove(listing)}
              />
            )}
          </View>
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { alignSelf: "stretch", padding: 8 },
  row: { flexDirection: "row", alignItems: "center", gap: 8, paddingRight: 16 },
  listing: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: material.listTile.gap,
    paddingVertical: 8,
    paddingLeft: 16,
    borderRadius: 4,
  },
  picture: {
    width: 60,
    height: 60,
    borderRadius: 4,
    overflow: "hidden",
    backgroundColor: grey[100],
  },
  texts: { flex: 1, gap: 4 },
});
