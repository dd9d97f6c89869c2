import { type Category, findCategory, rootCategories } from "../world/categories.ts";
import type { Listing } from "../world/listings.ts";
import { type Filter, showBucket } from "./filter.ts";

const isWithin = (listing: Listing, category: Category) =>
  listing.category.lineage.includes(category);

/**
 * All top-level categories at first. With one chosen, that one and what lies directly below it;
 * choosing it once more goes one step up.
 */
export const categoryFilter: Filter = {
  keys: ["category"],

  test({ category }) {
    const chosen = findCategory(category);
    return chosen && ((listing) => isWithin(listing, chosen));
  },

  show(search) {
    const chosen = findCategory(search.query.category);
    const found = search.without(categoryFilter);

    const show = (category: Category) => {
      const selected = category === chosen;
      const count = found.filter((listing) => isWithin(listing, category)).length;
      const next = { category: selected ? category.parent?.id : category.id };
      const option = { value: category.id, label: category.name };
      return showBucket(search, option, selected, count, next);
    };
    const showAll = (categories: Category[]) =>
      categories.map(show).filter(({ doc_count }) => doc_count > 0);

    return {
      key: "category",
      type: "category",
      label: { en: "Category", el: "Κατηγορία", bg: "Категория" },
      selected: Boolean(chosen),
      buckets: chosen
        ? [{ ...show(chosen), buckets: showAll(chosen.children) }]
        : showAll(rootCategories),
    };
  },
};
