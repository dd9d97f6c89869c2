import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { BundleItemsIcon } from "@/app/listings/bundle_items_icon";
import { push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { type OrderLite, StatusPreview } from "@/core/data/models/order_lite";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { dateInWords } from "@/packages/localization/format_date";
import type { TextKey } from "@/packages/localization/localization";
import { icons } from "@/packages/zarnel_ui/icons";
import { hasLargeTexts, scaledLines, useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { StatusLine } from "../paged/status_line";

/** Leads to the page of the order. */
export function TransactionCard({ order }: { order: OrderLite }) {
  const size = useScreenSize().width / (hasLargeTexts() ? 3 : 4);
  const isSale = useBlocState(AuthenticationBloc, ({ user }) => user?.id === order.seller.id);
  const { id, createdAt, itemBundle, sellerCreditedAmount, statusPreview } = order;
  const status = statusPreview && looks[statusPreview];
  const open = () => push("/order", { orderId: id, orderLite: order });
  return (
    <Tappable role="link" onPress={open} style={styles.card}>
      <View style={[styles.photo, { width: size, height: size }]}>
        <BundleItemsIcon
          imageUrl={itemBundle.image}
          itemsCount={itemBundle.itemsCount}
          countFontSize={size / 3}
        />
        <View style={[styles.band, isSale && styles.sale]}>
          <ZText type="bodySmall" style={styles.bandText}>
            {t(isSale ? "sale" : "purchase")}
          </ZText>
        </View>
      </View>
      <View style={styles.details}>
        <ZText type="bodySmall">{dateInWords(createdAt)}</ZText>
        <ZText type="bodyLarge" numberOfLines={scaledLines(1)} style={styles.title}>
          {itemBundle.title}
        </ZText>
        <ZText>{sellerCreditedAmount.amountInEuroFormatted}</ZText>
        {status && <StatusLine icon={status.icon} color={status.color} text={t(status.text)} />}
      </View>
    </Tappable>
  );
}

const looks: Record<StatusPreview, { icon: number; color: string; text: TextKey }> = {
  [StatusPreview.done]: {
    icon: icons.checkCircle,
    color: colors.success,
    text: "transaction_status.completed",
  },
  [StatusPreview.actionRequired]: {
    icon: icons.exclamationCircle,
    color: colors.warning,
    text: "transaction_status.action_required",
  },
  [StatusPreview.inProgress]: {
    icon: icons.playCircle,
    color: primary.main,
    text: "transaction_status.in_progress",
  },
  [StatusPreview.failed]: {
    icon: icons.failed,
    color: colors.error,
    text: "transaction_status.failed",
  },
  [StatusPreview.inDispute]: {
    icon: icons.alert,
    color: colors.error,
    text: "transaction_status.in_dispute",
  },
};

const styles = StyleSheet.create({
  card: { flexDirection: "row", gap: 12, padding: 16 },
  photo: {
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 4,
    overflow: "hidden",
  },
  band: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: "center",
    backgroundColor: colors.secondary,
  },
  sale: { backgroundColor: primary.main },
  bandText: { color: colors.white, fontWeight: "600" },
  details: { flex: 1, justifyContent: "space-between", gap: 4 },
  title: { fontWeight: "600" },
});
