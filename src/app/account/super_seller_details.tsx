import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { CardSection } from "@/packages/zarnel_ui/cards/card_section";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function SuperSellerDetails({ isSuperSeller }: { isSuperSeller: boolean }) {
  return (
    <CardSection title={t("super_seller.label")}>
      {isSuperSeller ? <SuperSellerEnabled /> : <SuperSellerDisabled />}
    </CardSection>
  );
}

const SuperSellerEnabled = () => (
  <Badge
    picture="assets/images/super_seller_active_image.svg"
    title={t("super_seller_banner_enabled.title")}
    text={t("super_seller_banner_enabled.description")}
    link={t("super_seller_banner_enabled.link")}
  />
);

const SuperSellerDisabled = () => (
  <Badge
    picture="assets/images/super_seller_disabled_image.svg"
    title={t("super_seller.label")}
    text={t("super_seller.who_earns_badge")}
    link={t("super_seller.how_to_win_badge")}
  />
);

interface BadgeProps {
  picture: `assets/images/super_seller_${"active" | "disabled"}_image.svg`;
  title: string;
  text: string;
  link: string;
}

function Badge({ picture, title, text, link }: BadgeProps) {
  const learnMore = () => openArticle(Links.howToBecomeSuperSeller);
  return (
    <View style={styles.badge}>
      <ZPicture path={picture} width={70} height={70} />
      <View style={styles.texts}>
        <ZText type="titleSmall">{title}</ZText>
        <ZText>{text}</ZText>
        <TextLink text={link} onTap={learnMore} alignment="flex-start" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { flexDirection: "row", alignItems: "center", gap: 16, padding: 16 },
  texts: { flex: 1, gap: 6 },
});
