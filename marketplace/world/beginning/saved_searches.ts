import { randomUUID } from "node:crypto";
import { allCategories } from "../categories.ts";
import type { Person } from "../people.ts";
import { inKilometres } from "../places.ts";
import type { SavedSearch } from "../saved_searches.ts";
import type { Site } from "../site.ts";

/** The searches are in the lowest categories: everywhere, and before that further and further around each place. */
export function makeSavedSearches(owner: Person, site: Site, count: number): SavedSearch[] {
  const everywhere = allCategories
    .filter(({ children }) => children.length === 0)
    .map(({ id, name }) => ({ name: name[site.language], query: { category: id } }));
  const around = ["5", "25", "100"].flatMap((distance) =>
    site.places.flatMap(({ id, label }) =>
      everywhere.map(({ name, query }) => ({
        name: `${name}, ${label[site.language]} +${inKilometres(distance)[site.language]}`,
        query: { ...query, place_id: id, distance },
      })),
    ),
  );
  return [...everywhere, ...around]
    .slice(0, count)
    .reverse()
    .map((search) => ({ id: randomUUID(), owner, ...search }));
}
