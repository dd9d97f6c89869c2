import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function ExplainDac7() {
  return (
    <ZText>
      {`${t("dac7.subtitle")} `}
      <LinkTextSpan text={t("dac7.read_more")} onTap={() => openArticle(Links.dac7LearnMore)} />
    </ZText>
  );
}
