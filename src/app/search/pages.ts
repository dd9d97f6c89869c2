import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";
import type { Category } from "@/core/data/models/category";
import type { RequestParams } from "@/core/data/models/request_params";
import { User } from "@/core/data/models/user";
import { locate } from "@/core/locator";

export interface SearchPages {
  "/saved_searches": undefined;
  "/search":
    | {
        savedSearchId?: string;
        category?: Category;
        query?: string;
        params?: RequestParams;
        seller?: User;
      }
    | undefined;
}

export const searchPages: PagesOf<SearchPages> = {
  "/saved_searches": {
    address: "/saved_searches",
    for: "confirmed",
    page: pageOnDemand(() => import("./saved_searches/saved_searches_page"), "SavedSearchesPage"),
  },
  "/search": {
    address: "/search?*",
    for: ({ savedSearchId }) => (savedSearchId === undefined ? "anyone" : "signedIn"),
    page: pageOnDemand(() => import("./search_screen"), "SearchScreen"),
    appears: "atOnce",
    // The address has the search's own parameters, as in the links that are shared.
    toAddress: ({ savedSearchId, category, query, params, seller } = {}) => ({
      seller: seller?.id,
      savedSearchId,
      ...params,
      q: (query ?? params?.q) || undefined,
      category: category?.id ?? params?.category,
    }),
    fromAddress: async ({ seller, savedSearchId, ...params }) => ({
      savedSearchId,
      params: Object.keys(params).length > 0 ? params : undefined,
      // A seller who can't be loaded now may be there for the search's next try.
      seller:
        seller &&
        (await locate("repository")
          .getUserDetails(seller)
          .catch(() => new User({ id: seller, name: "" }))),
    }),
  },
};
