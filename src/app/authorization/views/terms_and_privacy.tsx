import { StyleSheet } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** `beginning` stands before the links. */
export function TermsAndPrivacy({ beginning }: { beginning: string }) {
  return (
    <ZText style={styles.text}>
      {beginning}{" "}
      <LinkTextSpan text={t("terms_and_conditions")} onTap={() => openArticle(Links.terms)} />{" "}
      {t("and_the")}{" "}
      <LinkTextSpan text={t("privacy_notice")} onTap={() => openArticle(Links.privacy)} />.
    </ZText>
  );
}

const styles = StyleSheet.create({ text: { textAlign: "center" } });
