import { findCategory } from "@/app/categories/find_category";
import type { Category } from "@/core/data/models/category";

interface RecentVisit {
  category: Category;
  root: Category;
}

/** Categories visited before, as the tree has them now. What it has no more is left out. */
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
