import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import { TooltipIcon } from "@/packages/zarnel_ui/controls/tooltip_icon";
import { icons } from "@/packages/zarnel_ui/icons";
import { primary, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface ZarnelWalletProps {
  balance: MoneyAmount;
  /** What the wallet doesn't cover. */
  remainder: MoneyAmount;
}

export function ZarnelWallet({ balance, remainder }: ZarnelWalletProps) {
  const isEnough = remainder.finalCost === 0;
  return (
    <View style={styles.wallet}>
      <View style={styles.header}>
        <View style={styles.badge}>
          <ZIcon icon={icons.protectedPayment} size={18} color={primary.main} />
        </View>
        <ZText style={styles.bold}>{t("zarnel_wallet")}</ZText>
        <TooltipIcon message={t("wallet.info_tooltip")} />
      </View>
      <ZText>{t(isEnough ? "wallet.sufficient_balance" : "wallet.no_sufficient_balance")}</ZText>
      <ZText>{t("wallet.current_balance", { args: [balance.amountInEuroFormatted] })}</ZText>
      {!isEnough && (
        <ZText>
          {t("wallet.payment_remainder.select_payment")}{" "}
          <ZText style={styles.bold}>
            {t("wallet.payment_remainder.remainder", { args: [remainder.amountInEuroFormatted] })}
          </ZText>
        </ZText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  wallet: { gap: 4 },
  header: { flexDirection: "row", alignItems: "center", gap: 8 },
  badge: {
    padding: 4,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: zarnelColorsPalette.border,
  },
  bold: { fontWeight: "700" },
});
