/*
 * Checks that a new World always begins alike and makes sense. The first two tests build worlds
 * under a controlled Date.now and compare them, once with a slower clock and once with one more
 * good. The others look for contradictions within the listings and people, and for everyday
 * searches that find nothing on some site.
 */
import { afterEach, expect, test, vi } from "vitest";
import { relevance } from "../../search/words.ts";
import { siteCodes } from "../site_code.ts";
import { World } from "../world.ts";
import { type Good, goods } from "./goods.ts";

// Puts the real Date.now back, so that no test runs on the clock of the one before.
afterEach(() => void vi.restoreAllMocks());

test("the world begins the same each time, however slow the machine is", () => {
  // Each look at the clock moves it on by the given step. If making the world depended on the time
  // that passes meanwhile, ids or photos would differ between steps of 5 and 0.
  const listingsOn = (millisecondsBetweenLooks: number) => {
    let now = Date.UTC(2026, 0, 1);
    vi.spyOn(Date, "now").mockImplementation(() => (now += millisecondsBetweenLooks));
    return [...new World().listings.values()].map(({ id, photos }) => `${id} ${photos}`);
  };
  expect(listingsOn(5)).toEqual(listingsOn(0));
});

test("one more thing for sale leaves all others as they are", () => {
  vi.spyOn(Date, "now").mockReturnValue(Date.UTC(2026, 0, 1));
  const tell = ({ listings, conversations }: World) => ({
    forSale: [...listings.values()]
      .slice(0, 400)
      .map(({ title, seller, price, attributes, photos, publishedAt }) =>
        JSON.stringify([title, seller.name, price, [...attributes], photos, publishedAt]),
      ),
    talks: [...conversations.values()].map(({ id, buyer, bundle, messages }) =>
      JSON.stringify([id, buyer.name, bundle.listings[0].title, messages.length]),
    ),
  });
  const before = tell(new World());
  const [good] = goods as [Good];
  // Added in front, so that the place of each other good moves by one; whatever was drawn by place
  // would now come out differently.
  goods.unshift({ ...good, title: { en: "Airship", el: "Αερόπλοιο", bg: "Дирижабъл" } });
  const after = tell(new World());
  // The array is shared by the whole module, so the extra good has to leave before another test
  // makes a world.
  goods.shift();
  const added = after.forSale.filter((each) => !before.forSale.includes(each));
  expect(added.filter((each) => !each.includes("Airship"))).toEqual([]);
  // Without this the check above would also pass if the new good had never been put up for sale.
  expect(added).not.toEqual([]);
  expect(after.talks).toEqual(before.talks);
});

test("what is said about things and people agrees with itself", () => {
  const world = new World();
  const contradictions = [...world.listings.values()].filter(
    ({ title, description, attributes }) => {
      const words = `${title.translations?.en} ${description.translations?.en}`;
      // "64 GB" in the words has to match "64-gb" among the attributes; if either is missing,
      // there is nothing to contradict.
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
