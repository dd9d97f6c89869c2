import { StyleSheet, View } from "react-native";
import type { Package } from "@/core/data/models/boosts";
import { PackageTypes } from "@/core/data/models/package_types";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface BoostPackagePriceProps {
  offered: Package;
  isSelected: boolean;
}

export function BoostPackagePrice({ offered, isSelected }: BoostPackagePriceProps) {
  const { marketingPrice, marketingUndiscountedPrice: before, packageType } = offered;
  const price = marketingPrice.amountInEuroFormatted;
  if (!before) return <ZText type="titleSmall">{price}</ZText>;
  return (
    <View style={styles.prices}>
      {packageType !== PackageTypes.weeks1 && (
        <ZText style={styles.before}>{before.amountInEuroFormatted}</ZText>
      )}
      <View style={isSelected && styles.chip}>
        <ZText type="titleSmall" style={{ color: isSelected ? colors.white : colors.pink }}>
          {price}
        </ZText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  prices: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
  before: { color: grey[700], textDecorationLine: "line-through" },
  chip: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 12,
    backgroundColor: colors.pink,
  },
});
