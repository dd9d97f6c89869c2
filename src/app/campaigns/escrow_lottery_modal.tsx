import { ScrollView, StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { ButtonRow } from "@/packages/zarnel_ui/buttons/button_row";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { linearGradients } from "@/packages/zarnel_ui/tokens/gradients";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function EscrowLotteryModal() {
  const close = useCloseOverlay();
  const naming = useOverlayTitle();
  const screen = useScreenSize();
  const height = Math.min(300, 0.3 * screen.height);
  const learnMore = () => openArticle(Links.escrowLottery);
  return (
    <ScrollView style={styles.panel}>
      <View style={[styles.top, { height }]}>
        <View style={[styles.sky, linearGradients.orangePinkVertical, { height: 0.7 * height }]} />
        <ZPicture path="assets/images/lottery/winning.svg" height={0.9 * height} />
        <IconButton
          icon={icons.close}
          label={t("close")}
          onPress={() => close()}
          style={styles.close}
        />
      </View>
      <View style={styles.texts}>
        <ZText {...naming} type="headlineLarge" style={styles.centred}>
          {t("escrow_lottery_modal.title")}
        </ZText>
        <ZText style={styles.centred}>
          {`${t("escrow_lottery_modal.complete_zarnel_transaction")} ${t("escrow_lottery_modal.participation")}`}
        </ZText>
        <ButtonRow>
          <PrimaryButton.filled label={t("escrow_lottery_modal.cta_ok")} onPress={() => close()} />
          <PrimaryButton.outlined
            label={t("escrow_lottery_modal.cta_learn_more")}
            onPress={learnMore}
          />
        </ButtonRow>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  panel: { flexGrow: 0, maxWidth: 600, borderRadius: 8, backgroundColor: colors.white },
  top: { alignItems: "center", justifyContent: "flex-end" },
  sky: { position: "absolute", top: 0, left: 0, right: 0 },
  close: { position: "absolute", top: 4, right: 4 },
  texts: { gap: 16, padding: 20 },
  centred: { textAlign: "center" },
});
