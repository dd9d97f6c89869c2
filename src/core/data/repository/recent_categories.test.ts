import { expect, it } from "vitest";
import { Category } from "@/core/data/models/category";
import type { TextStore } from "@/platform/preferences";
import { recentCategories } from "./recent_categories";

function storeWith(text?: string): TextStore {
  let stored = text;
  return {
    read: () => stored,
    write: async (_, next) => {
      stored = next;
    },
    delete: () => {
      stored = undefined;
    },
  };
}

const category = (id: string) =>
  Category.fromJson({ id, name: `Category ${id}`, has_shipment: true, categories: [] });

it("keeps the last three categories, each once, the newest first", async () => {
  const categories = recentCategories(storeWith());
  expect(await categories.getRecentCategories()).toEqual([]);
  await Promise.all(["1", "2", "1", "3", "4"].map(category).map(categories.addFavoriteCategory));
  const kept = await categories.getRecentCategories();
  expect(kept.map(({ id }) => id)).toEqual(["4", "3", "1"]);
  expect(kept[0]).toEqual(category("4"));
});

it("begins anew after a text that can't be read", async () => {
  const categories = recentCategories(storeWith('[{"id":'));
  expect(await categories.getRecentCategories()).toEqual([]);
  await categories.addFavoriteCategory(category("1"));
  expect(await categories.getRecentCategories()).toHaveLength(1);
});
