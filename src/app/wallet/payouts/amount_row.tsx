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
      <ZText style={[styles.amount, text]}>{amount.amountInEuroFormatted}</ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  // A high amount in large letters takes a line of its own.
  row: { flexDirection: "row", flexWrap: "wrap", columnGap: 16 },
  indented: { paddingLeft: 16 },
  label: { flex: 1, minWidth: "50%" },
  amount: { marginLeft: "auto" },
  strong: { fontWeight: "700" },
});
