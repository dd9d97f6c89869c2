import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import { dateInWords } from "@/packages/localization/format_date";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { wrappingRow } from "@/packages/zarnel_ui/wrapping_row";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface HistoryTileProps {
  title?: string;
  /** Tells the entry from others of its kind. */
  reference?: string;
  /** Stands below the title. */
  status?: ReactNode;
  trailing?: ReactNode;
  onTap?: () => void;
  action?: ReactNode;
}

export function HistoryTile({
  title,
  reference,
  status,
  trailing,
  onTap,
  action,
}: HistoryTileProps) {
  const content = (
    <>
      <View style={trailing ? styles.textsBeside : styles.texts}>
        <ZText type="bodySmall">
          {title && reference ? `${title} - ` : title}
          <ZText style={styles.bold}>{reference}</ZText>
        </ZText>
        {status}
      </View>
      {trailing}
    </>
  );
  return (
    <View style={styles.tile}>
      {onTap ? (
        <Tappable onPress={onTap} style={styles.content}>
          {content}
        </Tappable>
      ) : (
        <View style={styles.content}>{content}</View>
      )}
      {action && <View style={styles.action}>{action}</View>}
    </View>
  );
}

export function AmountAndDate({ amount, date }: { amount: MoneyAmount; date: Date }) {
  return (
    <View style={styles.amount}>
      <ZText type="labelLarge" style={styles.bold}>
        {amount.amountInEuroFormatted}
      </ZText>
      <ZText type="bodySmall">{dateInWords(date)}</ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: wrappingRow.row,
  content: {
    ...wrappingRow.row,
    ...wrappingRow.texts,
    gap: 12,
    minHeight: 72,
    padding: 16,
  },
  texts: { flex: 1, gap: 8 },
  textsBeside: { ...wrappingRow.texts, gap: 8 },
  action: { marginRight: 16, marginVertical: 8 },
  amount: { alignItems: "flex-end", gap: 8 },
  bold: { fontWeight: "700" },
});
