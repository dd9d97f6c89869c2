import type { Category } from "@/core/data/models/category";

export function findCategory(
  tree: readonly Category[],
  id: string | undefined,
): Category | undefined {
  for (const category of tree) {
    const found = category.id === id ? category : findCategory(category.subCategories, id);
    if (found) return found;
  }
  return undefined;
}
