import { pageOnDemand } from "@/app/routing/page_on_demand";
import { type PagesOf, wholeNumber } from "@/app/routing/page_row";
import type { WalletDepositDetails } from "@/core/data/models/top_ups";

export interface WalletPages {
  "/deposit_details_route": { depositId: string; details?: WalletDepositDetails };
  "/deposit_route": undefined;
  "/donate_page": { refresh: () => void };
  "/payments_overview": { tabIndex?: number } | undefined;
  "/withdraw": undefined;
}

export const walletPages: PagesOf<WalletPages> = {
  "/deposit_details_route": {
    address: "/deposit_details_route/:depositId",
    for: "confirmed",
    needs: ["depositId"],
    instead: "/payments_overview",
    page: pageOnDemand(() => import("./top_ups/deposit_overview_page"), "DepositOverviewPage"),
  },
  "/deposit_route": {
    address: "/deposit_route",
    for: "confirmed",
    page: pageOnDemand(() => import("./top_ups/deposit_amount_page"), "DepositAmountPage"),
  },
  "/donate_page": {
    address: "/donate_page",
    for: "confirmed",
    needs: ["refresh"],
    instead: "/payments_overview",
    page: pageOnDemand(() => import("./donations/donation_page"), "DonationPage"),
  },
  "/payments_overview": {
    address: "/payments_overview?tabIndex",
    for: "confirmed",
    fromAddress: ({ tabIndex }) => ({ tabIndex: wholeNumber(tabIndex) }),
    page: pageOnDemand(() => import("./payments_settings_page"), "PaymentsSettingsPage"),
  },
  "/withdraw": {
    address: "/withdraw",
    for: "confirmed",
    page: pageOnDemand(() => import("./payouts/withdraw_overview_page"), "WithdrawOverviewPage"),
  },
};
