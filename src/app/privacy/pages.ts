import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";

export interface PrivacyPages {
  "/privacy_consent_page": undefined;
}

export const privacyPages: PagesOf<PrivacyPages> = {
  "/privacy_consent_page": {
    address: "/privacy_consent_page",
    page: pageOnDemand(() => import("./privacy_page_view"), "PrivacyPageView"),
  },
};
