import { StyleSheet, View } from "react-native";
import type { PriceDetails } from "@/core/data/models/price_details";
import { icons } from "@/packages/zarnel_ui/icons";
import { hasLargeTexts } from "@/packages/zarnel_ui/screen_size";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import type { TextStyleName } from "@/packages/zarnel_ui/tokens/text_theme";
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
  return (
    <View style={[styles.row, hasLargeTexts() && styles.wrapping]}>
      <ZText type={type} numberOfLines={2} style={styles.price}>
        {priceText(priceDetails).replace("\u00A0", " ")}
      </ZText>
      {isBoosted && <BoostMark />}
    </View>
  );
}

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
