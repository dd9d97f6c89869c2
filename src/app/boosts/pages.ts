import { pageOnDemand } from "@/app/routing/page_on_demand";
import { type PagesOf, wholeNumber } from "@/app/routing/page_row";
import type { PackageTypes } from "@/core/data/models/package_types";
import { locate } from "@/core/locator";
import type { OrderToPay } from "./payment/order_to_pay";

export interface BoostsPages {
  /** `afterPosting` is set right after the listing was published. */
  "/boost_ad": { adId: string; afterPosting?: boolean };
  "/boost_ads_overview_page": {
    boostable_ads?: readonly string[];
    selected_package: PackageTypes;
  };
  "/boosted_ads": { initialTabIndex?: number } | undefined;
  "/boosted_ads_payment": OrderToPay;
}

export const boostsPages: PagesOf<BoostsPages> = {
  "/boost_ad": {
    address: "/boost_ad/:adId",
    for: "confirmed",
    needs: ["adId"],
    instead: "/boosted_ads",
    page: pageOnDemand(() => import("./boost_ad/boost_ad"), "BoostAd"),
  },
  "/boost_ads_overview_page": {
    address: "/boost_ads_overview_page?selected_package&boostable_ads",
    for: "confirmed",
    needs: ["selected_package"],
    instead: "/boosted_ads",
    fromAddress: ({ boostable_ads, ...rest }) => ({
      ...rest,
      boostable_ads: boostable_ads?.split(",").filter(Boolean),
    }),
    page: pageOnDemand(() => import("./overview/boost_ads_overview_page"), "BoostAdsOverviewPage"),
  },
  "/boosted_ads": {
    address: "/boosted_ads?initialTabIndex",
    for: "confirmed",
    fromAddress: ({ initialTabIndex }) => ({ initialTabIndex: wholeNumber(initialTabIndex) }),
    page: pageOnDemand(() => import("./hub/boost_ads_tabbed_page"), "BoostAdsTabbedPage"),
  },
  "/boosted_ads_payment": {
    address: "/boosted_ads_payment",
    for: "confirmed",
    needs: ["order"],
    instead: "/boosted_ads",
    fromAddress: async () => ({
      order: await locate("repository").getBoostPendingOrder(),
      isPending: true,
    }),
    page: pageOnDemand(() => import("./payment/boosted_ads_payment_page"), "BoostedAdsPaymentPage"),
  },
};
