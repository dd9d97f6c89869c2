import { type PagesOf, wholeNumber } from "@/app/routing/page_row";

export interface WalletPages {
  "/deposit_route": undefined;
  "/donate_page": { refresh: () => void };
  "/payments_overview": { tabIndex?: number } | undefined;
  "/withdraw": undefined;
}

export const walletPages: PagesOf<WalletPages> = {
  "/deposit_route": { address: "/deposit_route" },
  "/donate_page": { address: "/donate_page", fromAddress: () => ({ refresh: () => {} }) },
  "/payments_overview": {
    address: "/payments_overview?tabIndex",
    for: "confirmed",
    fromAddress: ({ tabIndex }) => ({ tabIndex: wholeNumber(tabIndex) }),
  },
  "/withdraw": { address: "/withdraw", for: "confirmed" },
};
