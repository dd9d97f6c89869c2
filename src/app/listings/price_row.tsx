import { StyleSheet, View } from "react-native";
import type { PriceDetails } from "@/core/data/models/price_details";
import { icons } from "@/packages/zarnel_ui/icons";
import { hasLargeTexts } from "@/packages/zarnel_ui/screen_size";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { resized, type TextStyleName } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { priceText } from "./price_text";

interface PriceRowProps {
  priceDetails: PriceDetails;
  isBoosted: boolean;
  type?: TextStyleName;
}

export const BoostMark = () => <ZIcon icon={icons.boost} size={16} color={primary.main} />;

export function PriceRow({ priceDetails, isBoosted, type = "titleSmall" }: PriceRowProps) {
  const price = priceText(priceDetails);
  const isAmount = priceDetails.amount !== undefined;
  return (
    <View style={[styles.row, hasLargeTexts() && styles.wrapping]}>
      <ZText
        type={type}
        numberOfLines={2}
        style={[isAmount && hasLargeTexts() && smallerFor(price), styles.price]}
      >
        {price}
      </ZText>
      {isBoosted && <BoostMark />}
    </View>
  );
}

/** A card has room for eleven large letters. A price of a house has more, and stays on one line all the same. */
const smallerFor = ({ length }: string) =>
  length > 11 && resized("titleSmall", length > 12 ? 10 : 12);

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    marginTop: 2,
    marginBottom: 8,
    marginHorizontal: 6,
  },
  // A high price needs all the width of a card.
  wrapping: { flexWrap: "wrap", rowGap: 0 },
  price: { flexShrink: 1, fontWeight: "700" },
});
