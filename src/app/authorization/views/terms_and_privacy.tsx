import { StyleSheet } from "react-native";
import { Links } from "@/app/common/links";
import { t } from "@/app/common/t";
import { AppRouter } from "@/app/routing/app_router";
import { locate } from "@/core/locator";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/links";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** What one agrees to, with links to read it; `beginning` leads to them. */
export function TermsAndPrivacy({ beginning }: { beginning: string }) {
  const open = (link: (supportMainPage: string) => string) => () =>
    AppRouter.openInExternalWebView(link(locate("environment").supportMainPage));
  return (
    <ZText style={styles.text}>
      {beginning} <LinkTextSpan text={t("terms_and_conditions")} onTap={open(Links.terms)} />{" "}
      {t("and_the")} <LinkTextSpan text={t("privacy_notice")} onTap={open(Links.privacy)} />.
    </ZText>
  );
}

const styles = StyleSheet.create({ text: { textAlign: "center" } });
