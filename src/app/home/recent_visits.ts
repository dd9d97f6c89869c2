import { findCategory } from "@/app/categories/find_category";
import type { Category } from "@/core/data/models/category";

interface RecentVisit {
  category: Category;
  root: Category;
}

/** Gives the categories as the tree has them now, without those that it no longer has. */
export function recentVisits(
  tree: readonly Category[],
  recent: readonly Category[],
): readonly RecentVisit[] {
  return recent.flatMap(({ id, rootId }) => {
    const root = tree.find((category) => category.id === rootId);
    const category = root && findCategory([root], id);
    return category ? [{ category, root }] : [];
  });
}
