import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";

export interface SellingPages {
  "/delete": { adId?: string };
  "/disabled_ads_page": { status?: string } | undefined;
  "/manage_ads": { tab?: string } | undefined;
  "/renew": { adId: string; fromDeepLink?: boolean };
  "/renew_multiple": { redirectedFromAdId?: string } | undefined;
  /** With the id of a listing it is edited. */
  "/sell": { editableAdId?: string } | undefined;
}

export const sellingPages: PagesOf<SellingPages> = {
  "/delete": {
    address: "/delete/:adId",
    for: "confirmed",
    needs: ["adId"],
    instead: "/manage_ads",
  },
  "/disabled_ads_page": { address: "/disabled_ads_page?status" },
  "/manage_ads": { address: "/manage_ads?tab", for: "confirmed" },
  "/renew": { address: "/renew/:adId", for: "confirmed", needs: ["adId"], instead: "/manage_ads" },
  "/renew_multiple": { address: "/renew_multiple?redirectedFromAdId", for: "confirmed" },
  "/sell": {
    address: "/sell",
    for: "confirmed",
    page: pageOnDemand(() => import("./sell/sell_page"), "SellPage"),
    // Whoever reloads the page goes on with the draft, whichever listing it is about.
    toAddress: () => ({}),
  },
};
