import { Links } from "@/app/common/links";
import { t } from "@/app/common/t";
import { AppRouter } from "@/app/routing/app_router";
import { locate } from "@/core/locator";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/links";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** Why tax details are asked for. */
export function ExplainDac7() {
  const { supportMainPage } = locate("environment");
  return (
    <ZText>
      {`${t("dac7.subtitle")} `}
      <LinkTextSpan
        text={t("dac7.read_more")}
        onTap={() => AppRouter.openInExternalWebView(Links.dac7LearnMore(supportMainPage))}
      />
    </ZText>
  );
}
