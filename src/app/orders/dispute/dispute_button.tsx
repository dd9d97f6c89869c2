/*
 * Offers a button that opens a sheet explaining disputes, with a further button leading to a help
 * article. It takes no order and sends no request, so pressing either button doesn't open a
 * dispute.
 */
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { OrderSheet, showOrderSheet } from "../order_sheet";

export const DisputeButton = () => (
  <PrimaryButton.filled
    isFullWidth
    isPadded
    label={t("timeline_dispute.action_button")}
    onPress={() => showOrderSheet(() => <DisputeSheetView />)}
  />
);

/**
 * The fourth paragraph is set in a title style to stand out from the three before it. Nothing here
 * closes the sheet when the article is opened.
 */
function DisputeSheetView() {
  const readMore = () => openArticle(Links.disputesZarnel);
  return (
    <OrderSheet
      title={t("timeline_dispute.bottom_sheet.title")}
      bottom={
        <PrimaryButton.filled
          isFullWidth
          label={t("timeline_dispute.bottom_sheet.cta.read")}
          onPress={readMore}
        />
      }
    >
      <ZText type="bodyLarge">{t("timeline_dispute.bottom_sheet.body.paragraph_1")}</ZText>
      <ZText type="bodyLarge">{t("timeline_dispute.bottom_sheet.body.paragraph_2")}</ZText>
      <ZText type="bodyLarge">{t("timeline_dispute.bottom_sheet.body.paragraph_3")}</ZText>
      <ZText type="titleSmall">{t("timeline_dispute.bottom_sheet.body.paragraph_4")}</ZText>
    </OrderSheet>
  );
}
