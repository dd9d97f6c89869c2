/*
 * Lays out one listing as a card: the picture on top, then title, price and, if given, a button.
 * Picture, title and price form one block, which becomes a link when `onPress` is given. The
 * button and the children stand beside that block, not in it, so a tap on them is not a tap on the
 * link. The boost mark has two possible places, of which at most one is used.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import type { Listing } from "@/core/data/models/listing";
import { hasLargeTexts } from "@/packages/zarnel_ui/screen_size";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { BoostMark, PriceRow } from "./price_row";

interface ListingCardProps {
  listing: Pick<Listing, "title" | "priceDetails" | "image" | "isBoosted">;
  /** Opens the listing. Without it the card can't be tapped. */
  onPress?: () => void;
  /** Drawn over the picture. */
  onPicture?: ReactNode;
  /** Drawn over the card and tapped by itself. */
  children?: ReactNode;
  /** Stands below the price. */
  button?: ReactNode;
}

/** The picture takes all the room that the texts leave. */
export function ListingCard({ listing, onPress, onPicture, children, button }: ListingCardProps) {
  const { title, priceDetails, image, isBoosted } = listing;
  // A card with a button shows no boost mark, neither beside the title nor beside the price.
  const isMarked = isBoosted && !button;
  // A high price needs all the width of a card then.
  const isMarkedAbove = isMarked && hasLargeTexts();
  const content = (
    <>
      <NetworkPicture url={image} fallback={<PictureFallback />} style={styles.picture}>
        {onPicture}
      </NetworkPicture>
      <View style={styles.head}>
        <ZText numberOfLines={1} style={styles.title}>
          {title}
        </ZText>
        {isMarkedAbove && <BoostMark />}
      </View>
      <PriceRow priceDetails={priceDetails} isBoosted={isMarked && !isMarkedAbove} />
    </>
  );
  // The children come last, so they are painted over the content.
  return (
    <View style={[styles.card, !!button && styles.withButton]}>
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

/**
 * `flex: 1` on the content and again on the picture gives the picture what is left of the card's
 * height, so the height has to come from the parent. `overflow` clips the picture to the rounded
 * corners.
 */
const styles = StyleSheet.create({
  card: {
    flex: 1,
    margin: 6,
    borderRadius: 4,
    backgroundColor: colors.white,
    overflow: "hidden",
  },
  withButton: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  content: { flex: 1 },
  picture: { flex: 1, backgroundColor: grey[100] },
  head: { flexDirection: "row", alignItems: "center", gap: 4, marginTop: 8, marginHorizontal: 6 },
  title: { flexShrink: 1 },
  button: { marginHorizontal: 6, marginBottom: 8 },
});
