import { StyleSheet, View } from "react-native";
import { DateTimeHelper } from "@/app/common/date_time_helper";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import { t } from "@/app/common/t";
import { priceText } from "@/app/listings/price_text";
import type { ExpiringListing } from "@/core/data/models/own_listings";
import { language } from "@/packages/localization/localization";
import { ZCheckboxListTile } from "@/packages/zarnel_ui/inputs/checkbox_tiles";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface ExpiringListingTileProps {
  ad: ExpiringListing;
  isSelected: boolean;
  onChange: () => void;
}

export function ExpiringListingTile({ ad, isSelected, onChange }: ExpiringListingTileProps) {
  const { listing, category, expiresAt } = ad;
  return (
    <ZCheckboxListTile
      value={isSelected}
      onChanged={onChange}
      title={
        <View style={styles.row}>
          <NetworkPicture
            url={listing.image}
            fallback={<PictureFallback />}
            style={styles.picture}
          />
          <View style={styles.texts}>
            <ZText numberOfLines={1} style={styles.title}>
              {listing.title}
            </ZText>
            <ZText style={styles.price}>{priceText(listing.priceDetails)}</ZText>
            <ZText type="bodySmall" numberOfLines={1} style={styles.category}>
              {category.breadcrumb ?? category.path ?? category.name}
            </ZText>
            {expiresAt && (
              <ZText type="bodySmall">
                {`${t("expires")}: ${DateTimeHelper.formatToDateOnly(expiresAt, language())}`}
              </ZText>
            )}
          </View>
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  picture: { width: 70, height: 70, borderRadius: 4, overflow: "hidden" },
  texts: { flex: 1 },
  title: { fontWeight: "700", color: colors.link },
  price: { fontWeight: "700" },
  category: { marginTop: 4 },
});
