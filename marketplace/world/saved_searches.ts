import type { Query } from "../search/filter.ts";
import type { Person } from "./people.ts";

/** A search that its owner keeps, and hears of when something new fits it. */
export interface SavedSearch {
  id: string;
  owner: Person;
  name: string;
  query: Query;
}
