import { randomUUID } from "node:crypto";
import type { Language } from "../../http/language.ts";
import { allCategories } from "../categories.ts";
import type { Person } from "../people.ts";
import type { SavedSearch } from "../saved_searches.ts";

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
