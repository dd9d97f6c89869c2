import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";

export interface SupportPages {
  "/contact_form_page": undefined;
  "/pdfview_page": { url: string };
  "/report_ad": { adId: string };
}

export const supportPages: PagesOf<SupportPages> = {
  "/contact_form_page": {
    address: "/contact_form_page",
    page: pageOnDemand(() => import("./contact_form/contact_form_page"), "ContactFormPage"),
  },
  "/pdfview_page": {
    address: "/pdfview_page",
    needs: ["url"],
    page: pageOnDemand(() => import("./pdf/pdf_page"), "PdfPage"),
  },
  "/report_ad": {
    address: "/report_ad/:adId",
    page: pageOnDemand(() => import("./report_ad/report_ad_page"), "ReportAdPage"),
    needs: ["adId"],
  },
};
