import type { Listing } from "../world/listings.ts";
import type { Search } from "./search.ts";

/** The request's parameters as the client sends them back and forth. */
export type Query = Readonly<Record<string, string>>;

/** One way to narrow a search. */
export interface Filter {
  /** The request's parameters that belong to the filter. */
  keys: string[];
  /** The test that a search puts to each listing, if this filter has a say in it. */
  test(query: Query): ((listing: Listing) => boolean) | undefined;
  /** The filter as the API shows it, or none where it makes no sense. */
  show(search: Search): object | undefined;
}

/** A value to choose, and the search that choosing it leads to. */
export function showBucket(
  search: Search,
  { value, label }: { value: string; label: unknown },
  selected: boolean,
  count: number,
  next: Record<string, string | undefined>,
) {
  return { value, label, selected, doc_count: count, url: search.addressWith(next) };
}
