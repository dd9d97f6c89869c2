import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { resized } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** A listing that follows these stays worth looking at. */
export const RetainTips = () => (
  <View style={styles.box}>
    <ZText type="titleMedium" style={styles.title}>
      {t("info_title")}
    </ZText>
    <ZHtml
      html={t("read_retain_tips")}
      style={resized("bodyMedium", 11.375)}
      onLinkTap={openSellingTips}
    />
  </View>
);

const openSellingTips = () => openArticle(Links.sellingTips);

const styles = StyleSheet.create({
  box: {
    gap: 5,
    marginHorizontal: 12,
    padding: 14,
    borderRadius: 5,
    backgroundColor: primary[100],
  },
  title: { fontWeight: "700" },
});
