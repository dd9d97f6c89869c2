import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { icons } from "@/packages/zarnel_ui/icons";
import { hasLargeTexts, useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { linearGradients } from "@/packages/zarnel_ui/tokens/gradients";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function ZarnelWalletBalanceCard({ balance }: { balance: string }) {
  const minHeight = Math.min(useScreenSize().width / 2, 240);
  const isTooLong = hasLargeTexts() && balance.length > "€ 12.345,67".length;
  return (
    <View style={[styles.card, linearGradients.mintBlue, { minHeight }]}>
      <View style={styles.top}>
        <View style={styles.texts}>
          <ZText type="bodySmall">{t("available_zarnel_balance")}</ZText>
          <ZText type={isTooLong ? "titleLarge" : "headlineLarge"} style={styles.amount}>
            {balance}
          </ZText>
        </View>
        <View style={styles.badge}>
          <ZIcon icon={icons.protectedPayment} size={24} color={colors.secondary} />
        </View>
      </View>
      <ZPicture path="assets/images/zarnel-wallet-logo.svg" height={24} style={styles.logo} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    justifyContent: "space-between",
    gap: 16,
    padding: 16,
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 4,
  },
  top: { flexDirection: "row", alignItems: "flex-start", gap: 16 },
  texts: { flex: 1, gap: 4 },
  amount: { color: grey.main, fontWeight: "700" },
  badge: {
    padding: 6,
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 4,
    backgroundColor: colors.white,
  },
  logo: { alignSelf: "flex-end" },
});
