import { StyleSheet, View } from "react-native";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface AmountRowProps {
  label: string;
  amount: MoneyAmount;
  isIndented?: boolean;
  isStrong?: boolean;
}

export function AmountRow({ label, amount, isIndented, isStrong }: AmountRowProps) {
  const text = isStrong && styles.strong;
  return (
    <View style={[styles.row, isIndented && styles.indented]}>
      <ZText style={[styles.label, text]}>{label}</ZText>
      <ZText style={text}>{amount.amountInEuroFormatted}</ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 16 },
  indented: { paddingLeft: 16 },
  label: { flex: 1 },
  strong: { fontWeight: "700" },
});
