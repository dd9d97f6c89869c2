import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";
import { wholeNumber } from "@/app/routing/page_row";

export interface FavoritesPages {
  "/favorites": { tab?: number } | undefined;
}

export const favoritesPages: PagesOf<FavoritesPages> = {
  "/favorites": {
    address: "/favorites?tab",
    for: "confirmed",
    page: pageOnDemand(() => import("./manage_favorites_page"), "ManageFavoritesPage"),
    fromAddress: ({ tab }) => ({ tab: wholeNumber(tab) }),
  },
};
