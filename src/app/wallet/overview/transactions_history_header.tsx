import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { chipShape } from "@/packages/zarnel_ui/controls/chip_shape";
import { Strip } from "@/packages/zarnel_ui/scrolling/strip";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import type { TransactionType } from "./payments_profile_overview_cubit";

const labels = {
  withdrawals: "withdrawals",
  deposits: "deposits",
  donations: "dogs-voice.donations",
} as const;

interface TransactionsHistoryHeaderProps {
  selected: TransactionType;
  onSelect: (type: TransactionType) => void;
}

/** Chooses which part of the wallet's history is listed. */
export function TransactionsHistoryHeader({ selected, onSelect }: TransactionsHistoryHeaderProps) {
  return (
    <View style={styles.header}>
      <ZText role="heading" aria-level={2} type="titleMedium" style={styles.title}>
        {t("history")}
      </ZText>
      <Strip role="tablist" contentContainerStyle={styles.chips}>
        {(Object.keys(labels) as TransactionType[]).map((type) => (
          <Tappable
            key={type}
            role="tab"
            aria-selected={type === selected}
            onPress={() => onSelect(type)}
            hitSlop={6}
            style={[chipShape, styles.chip, type === selected && styles.selected]}
          >
            <ZText type="labelLarge" style={styles.label}>
              {t(labels[type])}
            </ZText>
          </Tappable>
        ))}
      </Strip>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { paddingTop: 16, paddingBottom: 8, gap: 12, backgroundColor: colors.white },
  title: { paddingHorizontal: 16, color: grey[800], fontWeight: "700" },
  chips: { gap: 12, paddingHorizontal: 16 },
  chip: { backgroundColor: colors.white, borderWidth: 1, borderColor: colors.border },
  selected: { backgroundColor: primary[200], borderColor: primary.main },
  label: { color: grey[800], fontWeight: "500" },
});
