import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";

export interface BundlesPages {
  "/bundle_creation_page": { sellerId: string };
}

export const bundlesPages: PagesOf<BundlesPages> = {
  "/bundle_creation_page": {
    address: "/bundle_creation_page/:sellerId",
    for: "confirmed",
    needs: ["sellerId"],
    page: pageOnDemand(() => import("./bundle_overview_page"), "BundleOverviewPage"),
  },
};
