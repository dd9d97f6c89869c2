import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { linearGradients } from "@/packages/zarnel_ui/tokens/gradients";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZText } from "@/packages/zarnel_ui/z_text";

const openSpecials = () => push("/boosted_ads", { initialTabIndex: 1 });

export function SpecialPromoCard({ onTap = openSpecials }: { onTap?: () => void }) {
  return (
    <View style={[styles.card, linearGradients.pinkYellow]}>
      <ZText style={styles.bold}>{t("special_promo.text")}</ZText>
      <TextLink
        text={t("special_promo.link")}
        onTap={onTap}
        fontColor={grey.main}
        style={textTheme.bodyMedium}
        alignment="flex-start"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4, padding: 16, borderRadius: 8 },
  bold: { fontWeight: "700" },
});
