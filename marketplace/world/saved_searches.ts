import { randomUUID } from "node:crypto";
import type { Language } from "../http/language.ts";
import type { Query } from "../search/filter.ts";
import { allCategories } from "./categories.ts";
import type { Person } from "./people.ts";

/** A search that its owner keeps, and hears of when something new fits it. */
export interface SavedSearch {
  id: string;
  owner: Person;
  name: string;
  query: Query;
}

/** One for each of the lowest categories, so that there is more than a page. */
export function makeSavedSearches(owner: Person, language: Language): SavedSearch[] {
  return allCategories
    .filter(({ children }) => children.length === 0)
    .map(({ id, name }) => ({
      id: randomUUID(),
      owner,
      name: name[language],
      query: { category: id },
    }));
}
