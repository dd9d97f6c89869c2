import { path } from "@/packages/zarnel_api/path";
import { Category } from "../models/category";
import { CategoryFeaturedAds } from "../models/listing_strips";
import type { ApiParts } from "./api_parts";
import { readableAt, recordsAt, whole } from "./read";

export const categoriesApi = ({ client }: ApiParts) => ({
  /** Gives the whole tree. */
  getAllCategories: () =>
    client
      .get("/categories/all", { query: { country_sensitive: true }, handleErrorsGlobally: true })
      .then(readableAt("categories", Category)),

  getCategoryFeaturedListings: (categoryId: string) =>
    client
      .get(path`/categories/${categoryId}/featured`, {
        query: { limit: 4, offset: 0 },
        handleErrorsGlobally: true,
      })
      .then(whole(CategoryFeaturedAds)),

  getCategorySuggestionsText: (search: string) =>
    client
      .get("/categories/suggested/text", {
        query: { search, limit: 10, country_sensitive: true },
        handleErrorsGlobally: true,
      })
      .then(recordsAt("categories", Category)),

  /** The server goes by a listing's title and its first photo, as far as they are there. */
  getCategorySuggestionsTextImage: (title: string | undefined, photoTokens: readonly string[]) =>
    client
      .get("/categories/suggested/text-image", {
        query: {
          search: title ?? "?",
          limit: 1,
          country_sensitive: true,
          "images[]": photoTokens.slice(0, 1),
        },
      })
      .then(recordsAt("categories", Category)),
});
