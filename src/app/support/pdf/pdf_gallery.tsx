import { Links } from "@/app/common/help_articles";
import { AppRouter } from "@/app/routing/app_router";
import { locate } from "@/core/locator";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";

export function PdfGallery() {
  const { baseurl, locale } = locate("environment");
  return (
    <Sample name="PdfPage">
      <PrimaryButton.filled
        label="Price list"
        onPress={() =>
          AppRouter.openInPdfView(Links.transportationPriceIndication(baseurl, locale))
        }
      />
    </Sample>
  );
}
