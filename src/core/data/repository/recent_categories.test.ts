import { beforeEach, expect, it } from "vitest";
import { openTextStore } from "@/platform/preferences";
import { Category } from "../models/category";
import { recentCategories } from "./recent_categories";

const store = openTextStore("recent categories test");
beforeEach(() => store.delete("favorite_categories"));

const category = (id: string) =>
  Category.fromJson({ id, name: `Category ${id}`, has_shipment: true, categories: [] });

it("keeps the last three categories, each once, the newest first", async () => {
  const categories = recentCategories(store);
  expect(await categories.getRecentCategories()).toEqual([]);
  await Promise.all(["1", "2", "1", "3", "4"].map(category).map(categories.addFavoriteCategory));
  const kept = await categories.getRecentCategories();
  expect(kept.map(({ id }) => id)).toEqual(["4", "3", "1"]);
  expect(kept[0]).toEqual(category("4"));
});

it("begins anew after a text that can't be read", async () => {
  await store.write("favorite_categories", '[{"id":');
  const categories = recentCategories(store);
  expect(await categories.getRecentCategories()).toEqual([]);
  await categories.addFavoriteCategory(category("1"));
  expect(await categories.getRecentCategories()).toHaveLength(1);
});
