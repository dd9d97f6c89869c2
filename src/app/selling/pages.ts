import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";
import { type DisabledAdsTypes, disabledAdsTypes } from "@/core/data/models/listing_status";
import type { ManageAdsTab } from "@/core/data/models/own_listings";

export interface SellingPages {
  "/delete": { adId: string };
  "/disabled_ads_page": { status?: DisabledAdsTypes } | undefined;
  "/manage_ads": { tab?: ManageAdsTab } | undefined;
  "/renew": { adId: string; fromDeepLink?: boolean };
  "/renew_multiple": { redirectedFromAdId?: string } | undefined;
  /** The listing with this id is edited. */
  "/sell": { editableAdId?: string } | undefined;
}

export const sellingPages: PagesOf<SellingPages> = {
  "/delete": {
    address: "/delete/:adId",
    page: pageOnDemand(() => import("./delete/delete_ad_page"), "DeleteAdPage"),
    for: "confirmed",
    needs: ["adId"],
    instead: "/manage_ads",
  },
  "/disabled_ads_page": {
    address: "/disabled_ads_page?status",
    page: pageOnDemand(() => import("./own_listings/disabled_ads_page"), "DisabledAdsPage"),
    for: "confirmed",
    fromAddress: ({ status }) => ({ status: disabledAdsTypes.find((kind) => kind === status) }),
  },
  "/manage_ads": {
    address: "/manage_ads?tab",
    page: pageOnDemand(() => import("./own_listings/manage_ads_page"), "ManageAdsPage"),
    for: "confirmed",
    fromAddress: ({ tab }) => ({ tab: tab === "disabled" ? tab : "active" }),
  },
  "/renew": {
    address: "/renew/:adId",
    page: pageOnDemand(() => import("./renew/renew_page"), "RenewPage"),
    for: "confirmed",
    needs: ["adId"],
    instead: "/manage_ads",
    fromAddress: ({ adId }) => ({ adId, fromDeepLink: true }),
  },
  "/renew_multiple": {
    address: "/renew_multiple?redirectedFromAdId",
    page: pageOnDemand(() => import("./renew/multiple_renew_page"), "MultipleRenewPage"),
    for: "confirmed",
  },
  "/sell": {
    address: "/sell?editableAdId",
    for: "confirmed",
    page: pageOnDemand(() => import("./sell/sell_page"), "SellPage"),
  },
};
