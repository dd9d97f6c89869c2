import { ProductNavigationData } from "@/app/common/product_navigation_data";
import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";
import type { Category } from "@/core/data/models/category";
import { Listing } from "@/core/data/models/listing";
import type { RequestParams } from "@/core/data/models/request_params";
import { User } from "@/core/data/models/user";
import { locate } from "@/core/locator";
import { findCategory } from "./find_category";
import type { ImmersiveNavigationData } from "./immersive_browsing/immersive_browsing_page";

export const ProductPage = pageOnDemand(() => import("./product_page/product_page"), "ProductPage");

export interface DiscoveryPages {
  "/bundle_creation_page": { sellerId: string };
  "/categories": undefined;
  "/immersive_browsing": ImmersiveNavigationData;
  "/product": ProductNavigationData;
  "/search":
    | {
        savedSearchId?: string;
        category?: Category;
        query?: string;
        params?: RequestParams;
        seller?: User;
      }
    | undefined;
  "/sold_product": { listing: Listing };
  "/sub_categories": { parentCategory: Category; subCategories: readonly Category[] };
}

export const discoveryPages: PagesOf<DiscoveryPages> = {
  "/bundle_creation_page": {
    address: "/bundle_creation_page/:sellerId",
    for: "confirmed",
    needs: ["sellerId"],
    page: pageOnDemand(() => import("./bundles/bundle_overview_page"), "BundleOverviewPage"),
  },
  "/categories": {
    address: "/categories",
    page: pageOnDemand(() => import("./home/all_categories"), "AllCategories"),
  },
  "/immersive_browsing": {
    address: "/immersive_browsing",
    page: pageOnDemand(
      () => import("./immersive_browsing/immersive_browsing_page"),
      "ImmersiveBrowsingPage",
    ),
    needs: ["searchResult"],
    instead: "/favorites",
  },
  "/product": {
    address: "/product/:id",
    page: (opened) => <ProductPage opened={opened} />,
    needs: ["id"],
    fromAddress: ({ id = "" }) => new ProductNavigationData({ id }),
  },
  "/search": {
    address: "/search?*",
    page: pageOnDemand(() => import("./search/search_screen"), "SearchScreen"),
    appears: "atOnce",
    // The search's own parameters, as in the links that are shared.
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
  "/sold_product": {
    address: "/sold_product/:id",
    page: pageOnDemand(() => import("./sold_product_page/sold_product_page"), "SoldProductPage"),
    needs: ["listing"],
    toAddress: ({ listing }) => ({ id: listing.id }),
    fromAddress: ({ id = "" }) => ({ listing: Listing.withOnlyId(id) }),
  },
  "/sub_categories": {
    address: "/sub_categories/:categoryId",
    page: pageOnDemand(() => import("./home/sub_categories"), "SubCategories"),
    needs: ["parentCategory"],
    instead: "/categories",
    toAddress: ({ parentCategory }) => ({ categoryId: parentCategory?.id }),
    fromAddress: async ({ categoryId }) => {
      const parentCategory = findCategory(
        await locate("repository").getAllCategories(),
        categoryId,
      );
      return { parentCategory, subCategories: parentCategory?.subCategories };
    },
  },
};
