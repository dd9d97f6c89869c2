import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** A free boost is spent on one listing. The sheet closes with true when it shall be this one. */
export function FreeBoostQuestion() {
  const close = useCloseOverlay();
  const naming = useOverlayTitle();
  return (
    <View style={styles.sheet}>
      <ZText {...naming} type="titleMedium" style={styles.question}>
        {t("specials.eligible.do_you_want_to_boost")}
      </ZText>
      <PrimaryButton.outlined isFullWidth isPadded label={t("no")} onPress={() => close(false)} />
      <PrimaryButton.filled isFullWidth isPadded label={t("yes")} onPress={() => close(true)} />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: 6, padding: 16 },
  question: { marginBottom: 32, textAlign: "center" },
});
