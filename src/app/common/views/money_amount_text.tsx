import { type StyleProp, StyleSheet, type TextStyle, View } from "react-native";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { FreePriceChip } from "./free_price_chip";

interface MoneyAmountTextProps {
  amount: MoneyAmount;
  /** Also shows the price before the discount, struck through. */
  strikeThrough?: boolean;
  showsFree?: boolean;
  leadingText?: string;
  style?: StyleProp<TextStyle>;
}

export function MoneyAmountText({
  amount,
  strikeThrough = false,
  showsFree = false,
  leadingText,
  style = textTheme.titleMedium,
}: MoneyAmountTextProps) {
  const previous = strikeThrough ? previousPrice(amount) : undefined;
  return (
    <View style={styles.row}>
      {leadingText && <ZText style={style}>{leadingText}</ZText>}
      {previous && <ZText style={[style, styles.previous]}>{previous}</ZText>}
      {amount.finalCost === 0 && showsFree ? (
        <FreePriceChip />
      ) : (
        <ZText style={style}>{amount.amountInEuroFormatted}</ZText>
      )}
    </View>
  );
}

function previousPrice(amount: MoneyAmount): string | undefined {
  if (amount.discountedCost !== undefined && amount.campaignType) {
    return amount.originalAmountInEuroFormatted;
  }
  return amount.marketingCost === undefined ? undefined : amount.marketingAmountInEuroFormatted;
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", flexWrap: "wrap", gap: 8, paddingLeft: 8 },
  previous: { textDecorationLine: "line-through" },
});
