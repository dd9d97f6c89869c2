/*
 * Renders a shield-like note that the listing was sold through the app's purchase: an icon beside
 * a translated HTML text. A tap on any link in that text opens EscrowInfoModal, whatever the
 * link's address.
 */
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { EscrowInfoModal } from "@/app/payment/escrow_info_modal";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { icons } from "@/packages/zarnel_ui/icons";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";

export function SoldThroughZarnelWidget() {
  return (
    <View style={styles.row}>
      <ZIcon icon={icons.protectedPayment} size={20} color={primary.main} />
      <View style={styles.text}>
        <ZHtml
          html={t("product_sold_through_buy_now")}
          onLinkTap={() => EscrowInfoModal.show({ isMeeting: false })}
        />
      </View>
    </View>
  );
}

/**
 * The text takes the width left over by the icon, so that long translations wrap.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  text: { flex: 1 },
});
