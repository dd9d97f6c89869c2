import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function SuperSellerUserBanner() {
  const learnMore = () => openArticle(Links.howToBecomeSuperSeller);
  return (
    <View style={styles.banner}>
      <ZPicture path="assets/images/super_seller_active_image.svg" width={60} height={60} />
      <View style={styles.texts}>
        <ZText type="bodyLarge">{t("super_seller.label")}</ZText>
        <ZText type="bodySmall">{t("super_seller.who_earns_badge")}</ZText>
        <TextLink
          text={t("super_seller.how_to_win_badge")}
          onTap={learnMore}
          alignment="flex-start"
          style={textTheme.bodyMedium}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { flexDirection: "row", gap: 12 },
  texts: { flex: 1 },
});
