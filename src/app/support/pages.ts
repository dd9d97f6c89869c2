import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";
import type { PhoneNumber } from "@/packages/phone_number/phone_number";

export interface SupportPages {
  "/contact_form_page": { email?: string; phone?: PhoneNumber; name?: string };
  "/pdfview_page": { url: string };
  "/report_ad": { adId: string };
}

export const supportPages: PagesOf<SupportPages> = {
  "/contact_form_page": { address: "/contact_form_page" },
  "/pdfview_page": {
    address: "/pdfview_page",
    needs: ["url"],
    page: pageOnDemand(() => import("@/app/common/pdf/pdf_page"), "PdfPage"),
  },
  "/report_ad": { address: "/report_ad/:adId", needs: ["adId"] },
};
