import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import { t } from "@/app/common/t";
import { priceText } from "@/app/listings/price_text";
import { push } from "@/app/routing/app_router";
import type { Listing } from "@/core/data/models/listing";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import {
  zarnelColorsPalette as colors,
  grey,
  withOpacity,
} from "@/packages/zarnel_ui/tokens/colors";
import { resized } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function SoldCardListing({ listing }: { listing: Listing }) {
  const { title, priceDetails, image } = listing;
  return (
    <Tappable role="link" onPress={() => push("/sold_product", { listing })} style={styles.card}>
      <NetworkPicture url={image} fallback={<PictureFallback />} style={styles.picture} />
      <ZText numberOfLines={1} style={styles.title}>
        {title}
      </ZText>
      <ZText type="bodySmall" numberOfLines={1} style={styles.price}>
        {priceText(priceDetails)}
      </ZText>
      <View style={styles.badge}>
        <ZText style={styles.sold}>{t("sold")}</ZText>
      </View>
    </Tappable>
  );
}

const small = resized("bodySmall", 10);

const styles = StyleSheet.create({
  card: {
    flex: 1,
    margin: 4,
    borderRadius: 4,
    backgroundColor: colors.white,
    overflow: "hidden",
  },
  picture: { flex: 1, backgroundColor: grey[100] },
  title: { ...small, marginTop: 4, marginHorizontal: 4, color: grey[700] },
  price: { marginHorizontal: 4, marginBottom: 8, color: grey[700], fontWeight: "500" },
  badge: {
    position: "absolute",
    top: 0,
    right: 0,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 3,
    borderBottomRightRadius: 0,
    backgroundColor: withOpacity(grey.main, 0.9),
  },
  sold: { ...small, fontWeight: "700", color: colors.white },
});
