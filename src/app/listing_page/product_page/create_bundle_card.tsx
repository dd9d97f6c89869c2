import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { AppRouter } from "@/app/routing/app_router";
import type { User } from "@/core/data/models/user";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** Suggests to buy several things of one seller together. */
export function CreateBundleCard({ seller }: { seller: User }) {
  return (
    <View style={styles.card}>
      <ZText type="titleSmall">{t("vip_create_bundle.title")}</ZText>
      <ZText>{t("vip_create_bundle.desc")}</ZText>
      <ZarnelActionButton
        label={t("vip_create_bundle.cta")}
        backgroundColor={primary.main}
        isSmall
        onPress={() => AppRouter.goToSearchPageWithSeller(seller)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10, padding: 16, borderRadius: 8, backgroundColor: colors.orangeTint },
});
