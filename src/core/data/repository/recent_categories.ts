import { list, of } from "@/packages/record/kinds";
import type { TextStore } from "@/platform/preferences";
import { Category } from "../models/category";

const storeKey = "favorite_categories";
const kept = 3;

export function recentCategories(store: TextStore) {
  /** The newest category comes first. */
  function read(): readonly Category[] {
    try {
      const stored: unknown = JSON.parse(store.read(storeKey) ?? "[]");
      return list(of(() => Category)).kind.read(stored);
    } catch {
      return []; // A category that can't be read is overwritten by the next one.
    }
  }

  return {
    getRecentCategories: async () => read(),

    /** Reads and writes in one go, so that two quick calls both count. */
    async addFavoriteCategory(category: Category): Promise<void> {
      const others = read().filter((each) => each.id !== category.id);
      const categories = [category, ...others].slice(0, kept);
      await store.write(storeKey, JSON.stringify(categories.map((each) => each.toJson())));
    },
  };
}
