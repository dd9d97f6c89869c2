import { type PagesOf, wholeNumber } from "@/app/routing/page_row";

export interface BoostsPages {
  "/boost_ad": { adId: string };
  "/boost_ads_overview_page": { boostable_ads?: readonly string[]; selected_package: string };
  "/boosted_ads": { initialTabIndex?: number } | undefined;
  "/boosted_ads_payment": { order: unknown; isPending: boolean };
}

export const boostsPages: PagesOf<BoostsPages> = {
  "/boost_ad": {
    address: "/boost_ad/:adId",
    for: "confirmed",
    needs: ["adId"],
    instead: "/boosted_ads",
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
  },
  "/boosted_ads": {
    address: "/boosted_ads?initialTabIndex",
    for: "confirmed",
    fromAddress: ({ initialTabIndex }) => ({ initialTabIndex: wholeNumber(initialTabIndex) }),
  },
  "/boosted_ads_payment": {
    address: "/boosted_ads_payment",
    for: "confirmed",
    needs: ["order"],
    instead: "/boosted_ads",
  },
};
