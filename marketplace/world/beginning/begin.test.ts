import { afterEach, expect, test, vi } from "vitest";
import { relevance } from "../../search/words.ts";
import { siteCodes } from "../site_code.ts";
import { World } from "../world.ts";

afterEach(() => void vi.restoreAllMocks());

test("the world begins the same each time, however slow the machine is", () => {
  const listingsOn = (millisecondsBetweenLooks: number) => {
    let now = Date.UTC(2026, 0, 1);
    vi.spyOn(Date, "now").mockImplementation(() => (now += millisecondsBetweenLooks));
    return [...new World().listings.values()].map(({ id, photos }) => `${id} ${photos}`);
  };
  expect(listingsOn(5)).toEqual(listingsOn(0));
});

test("what is said about things and people agrees with itself", () => {
  const world = new World();
  const contradictions = [...world.listings.values()].filter(
    ({ title, description, attributes }) => {
      const words = `${title.translations?.en} ${description.translations?.en}`;
      const [storage] = words.match(/\b\d+ GB\b/) ?? [];
      const [told] = attributes.get("storage") ?? [];
      const isNew = attributes.get("condition")?.includes("new");
      return (
        (told && storage && told !== storage.replace(" ", "-").toLowerCase()) ||
        (isNew && /scratch|used|worn|old\b/i.test(words))
      );
    },
  );
  expect(contradictions.map(({ title }) => title.text)).toEqual([]);
  for (const { superSeller, reviewCount } of world.people.values())
    if (superSeller) expect(reviewCount).toBeGreaterThan(3);
});

test.each([
  "παιδικό ποδήλατο",
  "kids bike",
  "колело",
  "детски велосипед",
  "πλυντήριο",
  "хладилник",
  "smartphone",
])("%s is found on every site", (query) => {
  const { sites } = new World();
  for (const code of siteCodes)
    expect(sites[code].published().some((listing) => relevance(query, listing) > 0)).toBe(true);
});
