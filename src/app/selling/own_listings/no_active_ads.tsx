import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { replace } from "@/app/routing/app_router";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

export const NoActiveAds = () => (
  <View style={styles.column}>
    <ZPicture path="assets/images/money_tease.svg" width="60%" />
    <ZText type="titleMedium" style={styles.text}>
      {t("no_active_ads.title")}
    </ZText>
    <ZText style={styles.text}>{t("no_active_ads.body")}</ZText>
    <PrimaryButton.filled
      isPadded
      label={t("no_active_ads.cta")}
      onPress={() => replace("/sell")}
    />
  </View>
);

const styles = StyleSheet.create({
  column: { alignSelf: "stretch", alignItems: "center", gap: 16, padding: 24 },
  text: { textAlign: "center" },
});
