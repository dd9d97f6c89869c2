import { beforeAll, expect, test } from "vitest";
import { placeWithId } from "../world/places.ts";
import type { Site } from "../world/site.ts";
import { World } from "../world/world.ts";
import type { Query } from "./filter.ts";
import { Search } from "./search.ts";

let site: Site;
beforeAll(() => {
  site = new World().sites.gr;
});

const search = (query: Query) =>
  new Search(site.published(), query, "https://zarnel.test/search", new Date());
const queryOf = (url: string) => Object.fromEntries(new URL(url).searchParams);

interface Bucket {
  url: string;
  selected: boolean;
  doc_count: number;
  buckets?: Bucket[];
}

function bucketsOf({ buckets = [] }: { buckets?: Bucket[] }): Bucket[] {
  return buckets.flatMap((bucket) => [bucket, ...bucketsOf(bucket)]);
}

test.each<Query>([
  {},
  { q: "ποδηλ" },
  { category: "500", condition: "good", price_max: "100.0", sort: "price_asc" },
  { category: "110", year_min: "2015", delivery: "meeting" },
  { place_id: "gr-pagrati", distance: "25", published: "30" },
])("choosing a value in %j finds as many as it promised", (query) => {
  const current = search(query);
  let followed = 0;
  for (const filter of current.filters) {
    const shown = filter.show(current) as { min?: object; max?: object } | undefined;
    for (const holder of [shown, shown?.min, shown?.max]) {
      for (const { url, selected, doc_count } of bucketsOf(holder ?? {})) {
        if (selected) continue;
        followed++;
        const several = filter.keys.some((key) => key === "condition" && key in query);
        const { length } = search(queryOf(url)).results;
        if (several) expect(length).toBeGreaterThanOrEqual(doc_count);
        else expect(length).toBe(doc_count);
      }
    }
  }
  expect(followed).toBeGreaterThan(5);
});

test("every filter narrows", () => {
  const prices = search({ price_min: "50", price_max: "100", sort: "price_asc" }).results.map(
    ({ price }) => price.amount ?? 0,
  );
  expect(prices.length).toBeGreaterThan(5);
  expect(prices).toEqual(
    prices.filter((price) => price >= 50 && price <= 100).sort((a, b) => a - b),
  );

  const kypseli = placeWithId("gr-kypseli");
  const near = search({ place_id: "gr-pagrati", distance: "10" }).results;
  expect(near.map(({ place }) => place)).toContain(kypseli);
  expect(near.some(({ place }) => place.id === "gr-thessaloniki")).toBe(false);

  const worn = search({ category: "300", brand: "kepler,orvia" }).results;
  expect(worn.length).toBeGreaterThan(0);
  for (const { attributes } of worn)
    expect(["kepler", "orvia"]).toContain(attributes.get("brand")?.[0]);
});

test.each([
  ["ΠΟΔΗΛΑΤΟ πολησ", "Ποδήλατο πόλης"],
  ["laptop", "Laptop"],
  ["bicycle", "Ποδήλατο"],
])("the words %s find %s", (q, title) => {
  expect(search({ q }).results[0]?.title.text).toContain(title);
  expect(search({ q: `${q} xyz` }).results).toEqual([]);
});
