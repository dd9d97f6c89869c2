import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { ButtonRow } from "@/packages/zarnel_ui/buttons/button_row";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { Divider } from "@/packages/zarnel_ui/divider";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** Asks whether the buyer can get to the seller, and gives true after a yes. */
export const ConfirmLocationBeforePayModal = {
  show: () => showZarnelModalBottomSheet<boolean>(() => <Question />).result,
};

function Question() {
  const close = useCloseOverlay();
  const naming = useOverlayTitle();
  return (
    <View style={styles.sheet}>
      <ZText {...naming} type="titleMedium">
        {t("confirm_location_before_pay.title")}
      </ZText>
      <Divider />
      <ZText type="bodyLarge">{t("confirm_location_before_pay.body.part_1")}</ZText>
      <ZText type="bodyLarge">{t("confirm_location_before_pay.body.part_2")}</ZText>
      <ButtonRow>
        <ZarnelOutlinedButton label={t("cancel")} onPress={() => close(false)} />
        <ZarnelActionButton label={t("order_payment_pay")} onPress={() => close(true)} />
      </ButtonRow>
    </View>
  );
}

const styles = StyleSheet.create({ sheet: { gap: 16, padding: 20 } });
