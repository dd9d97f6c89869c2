/*
 * Ties the menu's two routes to their addresses and to pages whose modules are imported on demand;
 * neither route takes arguments.
 */
import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";

export interface MenuPages {
  "/navigation": undefined;
  "/unconfirmed_navigation": undefined;
}

/**
 * The string beside an import must match the name that module exports.
 */
export const menuPages: PagesOf<MenuPages> = {
  "/navigation": {
    address: "/navigation",
    page: pageOnDemand(() => import("./navigation_page"), "NavigationPage"),
  },
  "/unconfirmed_navigation": {
    address: "/unconfirmed_navigation",
    page: pageOnDemand(() => import("./unconfirmed_navigation_page"), "UnconfirmedNavigationPage"),
  },
};
