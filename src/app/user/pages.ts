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
  "/account": {
    address: "/account",
    for: "confirmed",
    page: pageOnDemand(() => import("./account/user_account_page"), "UserAccount"),
  },
  "/blocked_users": {
    address: "/blocked_users",
    for: "confirmed",
    page: pageOnDemand(
      () => import("./account/blocked_users/blocked_users_page"),
      "BlockedUsersPage",
    ),
  },
  "/favorites": {
    address: "/favorites?tab",
    for: "confirmed",
    page: pageOnDemand(() => import("./favorites/manage_favorites_page"), "ManageFavoritesPage"),
    fromAddress: ({ tab }) => ({ tab: wholeNumber(tab) }),
  },
  "/privacy_consent_page": {
    address: "/privacy_consent_page",
    page: pageOnDemand(() => import("./privacy_consent/privacy_page_view"), "PrivacyPageView"),
  },
  "/saved_searches": {
    address: "/saved_searches",
    for: "confirmed",
    page: pageOnDemand(() => import("./saved_searches/saved_searches_page"), "SavedSearchesPage"),
  },
  "/update_password": {
    address: "/update_password",
    for: "confirmed",
    page: pageOnDemand(
      () => import("./account/password/update_password_page"),
      "UpdatePasswordPage",
    ),
  },
  "/vacationModeRoute": {
    address: "/vacationModeRoute",
    page: pageOnDemand(
      () => import("./account/vacation_mode/vacation_mode_page"),
      "VacationModePage",
    ),
  },
};
