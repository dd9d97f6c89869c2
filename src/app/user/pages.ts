import { pageOnDemand } from "@/app/routing/page_on_demand";
import { type PagesOf, wholeNumber } from "@/app/routing/page_row";

export interface UserPages {
  "/account": undefined;
  "/blocked_users": undefined;
  "/favorites": { tab?: number } | undefined;
  "/privacy_consent_page": undefined;
  "/saved_searches": undefined;
  "/update_password": undefined;
  "/vacationModeRoute": undefined;
}

export const userPages: PagesOf<UserPages> = {
  "/account": { address: "/account", for: "confirmed" },
  "/blocked_users": { address: "/blocked_users", for: "confirmed" },
  "/favorites": {
    address: "/favorites?tab",
    for: "confirmed",
    fromAddress: ({ tab }) => ({ tab: wholeNumber(tab) }),
  },
  "/privacy_consent_page": {
    address: "/privacy_consent_page",
    page: pageOnDemand(() => import("./privacy_consent/privacy_page_view"), "PrivacyPageView"),
  },
  "/saved_searches": { address: "/saved_searches", for: "confirmed" },
  "/update_password": { address: "/update_password", for: "confirmed" },
  "/vacationModeRoute": { address: "/vacationModeRoute" },
};
