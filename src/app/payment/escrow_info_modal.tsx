import { ScrollView, StyleSheet, useWindowDimensions, View } from "react-native";
import { t } from "@/app/common/t";
import { AppRouter } from "@/app/routing/app_router";
import { locate } from "@/core/locator";
import type { TextKey } from "@/packages/localization/localization";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { type PicturePath, ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

type Tile = readonly [title: TextKey, hint: TextKey, picture: PicturePath];

const help: Tile = ["here_to_help", "here_to_help_hint", "assets/images/escrow_banner/support.svg"];

const whenMeeting: readonly Tile[] = [
  [
    "mip_online_payment",
    "mip_online_payment_hint",
    "assets/images/escrow_banner/online-payment.svg",
  ],
  ["mip_refund_policy", "mip_refund_policy_hint", "assets/images/escrow_banner/refund-policy.svg"],
  help,
];

const whenShipped: readonly Tile[] = [
  ["order_refund", "order_return_shipment_hint", "assets/images/escrow_banner/refund-policy.svg"],
  ["order_return_shipment", "order_refund_hint", "assets/images/escrow_banner/return-policy.svg"],
  help,
];

export const EscrowInfoModal = {
  show: ({ isMeeting }: { isMeeting: boolean }) =>
    void showZarnelModalBottomSheet(
      () => <Explanation tiles={isMeeting ? whenMeeting : whenShipped} />,
      { isScrollControlled: true },
    ),
};

function Explanation({ tiles }: { tiles: readonly Tile[] }) {
  const close = useCloseOverlay();
  const naming = useOverlayTitle();
  const { height } = useWindowDimensions();
  const ask = () =>
    AppRouter.openInEmailClient(locate("environment").supportEmail, t("buy_from_zarnel"));
  return (
    <View style={[styles.sheet, { maxHeight: 0.87 * height }]}>
      <View style={styles.circle}>
        <ZIcon icon={icons.protectedPayment} size={40} color={colors.secondary} />
      </View>
      <ZText {...naming} type="titleMedium" style={styles.title}>
        {t("zarnel_buyer_protection")}
      </ZText>
      <ScrollView style={styles.scrolling} contentContainerStyle={styles.tiles}>
        {tiles.map(([title, hint, picture]) => (
          <View key={title} style={styles.tile}>
            <View style={styles.texts}>
              <ZText type="titleMedium" style={styles.medium}>
                {t(title)}
              </ZText>
              <ZText type="bodyLarge">{t(hint)}</ZText>
            </View>
            <ZPicture path={picture} width={54} height={54} />
          </View>
        ))}
      </ScrollView>
      <ZarnelActionButton label={t("its_clear")} isSmall onPress={() => close()} />
      <TextLink
        text={t("still_have_questions")}
        onTap={ask}
        style={[textTheme.titleSmall, styles.medium]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { flexShrink: 1, alignItems: "center", gap: 20, padding: 20 },
  circle: { padding: 14, borderRadius: 34, backgroundColor: colors.orangeTint },
  title: { fontWeight: "500", textAlign: "center" },
  scrolling: { alignSelf: "stretch", flexGrow: 0, flexShrink: 1 },
  tiles: { gap: 20 },
  tile: { flexDirection: "row", alignItems: "center", gap: 16 },
  texts: { flex: 1, gap: 8 },
  medium: { fontWeight: "500" },
});
