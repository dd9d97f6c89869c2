import { type Category, findCategory, lineage, rootCategories } from "../world/categories.ts";
import type { Listing } from "../world/listings.ts";
import { type Filter, showBucket } from "./filter.ts";
import type { Search } from "./search.ts";

const isWithin = (listing: Listing, category: Category) =>
  lineage(listing.category).includes(category);

/**
 * All top-level categories at first. With a category chosen, the way down to it and what lies
 * directly below; choosing it once more goes one step up.
 */
export const categoryFilter: Filter = {
  keys: ["category"],

  accepts(listing, { category }) {
    const chosen = findCategory(category);
    return !chosen || isWithin(listing, chosen);
  },

  show(search) {
    const chosen = findCategory(search.query.category);
    const way = chosen ? lineage(chosen) : [];
    const found = search.without(categoryFilter);

    const show = (category: Category): object => ({
      ...showBucket(
        search,
        { value: category.id, label: category.name },
        way.includes(category),
        found.filter((listing) => isWithin(listing, category)).length,
        { category: category === chosen ? category.parent?.id : category.id },
      ),
      buckets: way.includes(category) ? showAll(category.children) : [],
    });
    const showAll = (categories: Category[]) => {
      const next = categories.filter((category) => way.includes(category));
      return (next.length > 0 ? next : categories.filter(hasListings)).map(show);
    };
    const hasListings = (category: Category) =>
      found.some((listing) => isWithin(listing, category));

    return {
      key: "category",
      type: "category",
      label: { en: "Category", el: "Κατηγορία", bg: "Категория" },
      selected: Boolean(chosen),
      buckets: showAll(rootCategories),
    };
  },
};

export const chosenCategory = (search: Search) => findCategory(search.query.category);
