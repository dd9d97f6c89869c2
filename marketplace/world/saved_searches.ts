/*
 * Describes a search query kept under a name for its owner.
 */
import type { Query } from "../search/filter.ts";
import type { Person } from "./people.ts";

export interface SavedSearch {
  id: string;
  owner: Person;
  name: string;
  query: Query;
}
