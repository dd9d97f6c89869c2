import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import type { Doubt } from "./transfer";

interface DoubtNoticeProps {
  doubt: Doubt | undefined;
  /** What the next tap sends. */
  amount: MoneyAmount;
}

/** Stands above the button that sends money, until the next tap on it. */
export function DoubtNotice({ doubt, amount }: DoubtNoticeProps) {
  if (!doubt) return null;
  const amounts = (earlier: MoneyAmount) =>
    [earlier, amount].map(({ amountInEuroFormatted }) => amountInEuroFormatted);
  const text =
    typeof doubt === "string" ? t(doubt) : t("earlier_money_arrived", { args: amounts(doubt) });
  return <ZarnelCard.warning key={text} role="alert" text={text} style={styles.notice} />;
}

const styles = StyleSheet.create({ notice: { margin: 16 } });
