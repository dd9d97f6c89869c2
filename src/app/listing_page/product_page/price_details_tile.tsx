import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { MoneyAmountText } from "@/app/common/views/money_amount_text";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import { grey, withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { type PicturePath, ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface Props {
  icon: PicturePath;
  title: string;
  subtitle?: string;
  amount: MoneyAmount;
  /** What the thing costs without the discount. */
  previousPrice?: string;
  isMuted?: boolean;
  /** Explains the cost. */
  children?: ReactNode;
}

export function PriceDetailsTile({
  icon,
  title,
  subtitle,
  amount,
  previousPrice,
  isMuted = false,
  children,
}: Props) {
  return (
    <View style={styles.tile}>
      <ZPicture path={icon} width={20} />
      <View style={styles.texts}>
        <ZText type="titleSmall" style={styles.title}>
          {title}
        </ZText>
        {subtitle && <ZText type="bodySmall">{subtitle}</ZText>}
        {children}
      </View>
      <View style={styles.amounts}>
        {previousPrice && (
          <ZText type="bodySmall" style={styles.previous}>
            {previousPrice}
          </ZText>
        )}
        <MoneyAmountText
          amount={amount}
          showsFree={!isMuted}
          style={[styles.amount, isMuted && styles.muted]}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { flexDirection: "row", alignItems: "flex-start", gap: 12 },
  texts: { flex: 1, gap: 4 },
  title: { fontWeight: "400" },
  amounts: { alignItems: "flex-end" },
  previous: { textDecorationLine: "line-through", color: grey[700] },
  amount: { ...textTheme.titleSmall, fontWeight: "500" },
  muted: { color: withOpacity(grey.main, 0.6) },
});
