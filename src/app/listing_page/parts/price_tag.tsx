import { StyleSheet, View } from "react-native";
import { priceText } from "@/app/listings/price_text";
import type { PriceDetails } from "@/core/data/models/price_details";
import { hasLargeTexts } from "@/packages/zarnel_ui/screen_size";
import { grey, withOpacity, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function PriceTag({ priceDetails }: { priceDetails: PriceDetails }) {
  const hasAmount = priceDetails.amount !== undefined;
  const narrow = hasLargeTexts() && styles.narrow;
  return (
    <View style={styles.tag}>
      <View style={[styles.box, styles.price, narrow]}>
        <ZText type="titleLarge" style={styles.text}>
          {priceText(priceDetails)}
        </ZText>
      </View>
      {hasAmount && (
        <View style={[styles.box, styles.kind, narrow]}>
          <ZText style={styles.text}>{priceDetails.type.label}</ZText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  tag: { alignItems: "flex-end", gap: 4 },
  box: { paddingHorizontal: 16, borderRadius: 4, backgroundColor: withOpacity(grey.main, 0.6) },
  price: {
    minWidth: 140,
    alignItems: "center",
    paddingVertical: 10,
    borderBottomRightRadius: 0,
  },
  kind: { minWidth: 30, alignItems: "flex-end", paddingVertical: 8 },
  // The tag has its place beside the buttons of the page.
  narrow: { paddingHorizontal: 8 },
  text: { color: zarnelColorsPalette.white, fontWeight: "700" },
});
