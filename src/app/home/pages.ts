import { findCategory } from "@/app/categories/find_category";
import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";
import type { Category } from "@/core/data/models/category";
import { locate } from "@/core/locator";
import { HomeScreen } from "./home_screen";

export interface HomePages {
  "/": undefined;
  "/categories": undefined;
  "/sub_categories": { parentCategory: Category; subCategories: readonly Category[] };
}

export const homePages: PagesOf<HomePages> = {
  // Everybody needs home at once; the other pages are loaded when they are first opened.
  "/": { address: "/", page: HomeScreen },
  "/categories": {
    address: "/categories",
    page: pageOnDemand(() => import("./all_categories"), "AllCategories"),
  },
  "/sub_categories": {
    address: "/sub_categories/:categoryId",
    page: pageOnDemand(() => import("./sub_categories"), "SubCategories"),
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
