import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import type { Listing } from "@/core/data/models/listing";
import type { PriceDetails } from "@/core/data/models/price_details";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { priceText } from "./price_text";

export interface ListingCardProps {
  listing: Pick<Listing, "title" | "priceDetails" | "image" | "isBoosted">;
  /** Opens the listing; a card without it can't be tapped. */
  onPress?: () => void;
  /** Lies on the picture; may be tapped by itself. */
  children?: ReactNode;
  /** Stands below the price. */
  button?: ReactNode;
}

/** What the cards of the grids share: the picture takes all the room that the texts leave. */
export function ListingCard({ listing, onPress, children, button }: ListingCardProps) {
  const { title, priceDetails, image, isBoosted } = listing;
  const content = (
    <>
      <NetworkPicture url={image} fallback={<PictureFallback />} style={styles.picture} />
      <ZText numberOfLines={1} style={styles.title}>
        {title}
      </ZText>
      <PriceRow priceDetails={priceDetails} isBoosted={isBoosted && !button} />
    </>
  );
  return (
    <View style={styles.card}>
      {onPress ? (
        <Tappable role="link" onPress={onPress} style={styles.content}>
          {content}
        </Tappable>
      ) : (
        <View style={styles.content}>{content}</View>
      )}
      {button && <View style={styles.button}>{button}</View>}
      {children}
    </View>
  );
}

interface PriceRowProps {
  priceDetails: PriceDetails;
  isBoosted: boolean;
}

function PriceRow({ priceDetails, isBoosted }: PriceRowProps) {
  return (
    <View style={styles.priceRow}>
      <ZText type="titleSmall" numberOfLines={1} style={styles.price}>
        {priceText(priceDetails)}
      </ZText>
      {isBoosted && <ZIcon icon={icons.boost} size={16} color={primary.main} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flex: 1,
    margin: 6,
    borderRadius: 4,
    backgroundColor: colors.white,
    overflow: "hidden",
  },
  content: { flex: 1 },
  picture: { flex: 1, backgroundColor: grey[100] },
  title: { marginTop: 8, marginHorizontal: 8 },
  priceRow: {
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    marginTop: 2,
    marginBottom: 8,
    marginHorizontal: 8,
  },
  price: { flexShrink: 1, fontWeight: "700" },
  button: { marginHorizontal: 8, marginBottom: 8 },
});
