import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";

export interface AccountPages {
  "/account": undefined;
  "/blocked_users": undefined;
  "/update_password": undefined;
  "/vacationModeRoute": undefined;
}

export const accountPages: PagesOf<AccountPages> = {
  "/account": {
    address: "/account",
    for: "confirmed",
    page: pageOnDemand(() => import("./user_account_page"), "UserAccount"),
  },
  "/blocked_users": {
    address: "/blocked_users",
    for: "confirmed",
    page: pageOnDemand(() => import("./blocked_users/blocked_users_page"), "BlockedUsersPage"),
  },
  "/update_password": {
    address: "/update_password",
    for: "confirmed",
    page: pageOnDemand(() => import("./password/update_password_page"), "UpdatePasswordPage"),
  },
  "/vacationModeRoute": {
    address: "/vacationModeRoute",
    for: "confirmed",
    page: pageOnDemand(() => import("./vacation_mode/vacation_mode_page"), "VacationModePage"),
  },
};
