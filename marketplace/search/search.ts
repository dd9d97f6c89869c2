import type { Text } from "../http/language.ts";
import { findCategory } from "../world/categories.ts";
import { isBoosted, type Listing } from "../world/listings.ts";
import type { Filter, Query } from "./filter.ts";
import { filtersFor } from "./filters.ts";
import { relevance } from "./words.ts";

const sorts: { value: string; label: Text; compare?: (a: Listing, b: Listing) => number }[] = [
  { value: "best_match", label: { en: "Best match", el: "Πιο σχετικές", bg: "Най-подходящи" } },
  {
    value: "newest",
    label: { en: "Newest first", el: "Πιο πρόσφατες", bg: "Най-нови" },
    compare: (a, b) => b.publishedAt.getTime() - a.publishedAt.getTime(),
  },
  {
    value: "price_asc",
    label: { en: "Lowest price", el: "Χαμηλότερη τιμή", bg: "Най-ниска цена" },
    compare: (a, b) => priceOf(a) - priceOf(b),
  },
  {
    value: "price_desc",
    label: { en: "Highest price", el: "Υψηλότερη τιμή", bg: "Най-висока цена" },
    compare: (a, b) => priceOf(b) - priceOf(a),
  },
];

const priceOf = ({ price }: Listing) => price.amount ?? 0;

/** One search: what it finds, and where each change of it would lead. */
export class Search {
  /** Leaves out what no filter knows and what has no value. */
  readonly query: Query;
  readonly filters: Filter[];
  private readonly fits: Map<Listing, number>;

  constructor(
    listings: Listing[],
    query: Readonly<Record<string, unknown>>,
    /** The page on the site that shows the search. */
    private readonly address: string,
    now: Date,
  ) {
    const given = Object.entries(query).filter(
      (entry): entry is [string, string] => typeof entry[1] === "string" && entry[1].trim() !== "",
    );
    const { category } = Object.fromEntries(given);
    this.filters = filtersFor(findCategory(category), now);
    const known = new Set(["q", "sort", ...this.filters.flatMap(({ keys }) => keys)]);
    this.query = Object.fromEntries(given.filter(([key]) => known.has(key)));

    const fits = listings.map(
      (listing) => [listing, relevance(this.query.q ?? "", listing)] as const,
    );
    this.fits = new Map(fits.filter(([, points]) => points > 0));
  }

  get results(): Listing[] {
    const found = this.without(undefined);
    const { compare = this.byFit } = this.sort;
    return found.sort(compare);
  }

  /** What is found when one of the filters is left out. */
  without(left: Filter | undefined): Listing[] {
    const others = this.filters.filter((filter) => filter !== left);
    const tests = others.flatMap((filter) => filter.test(this.query) ?? []);
    return [...this.fits.keys()].filter((listing) => tests.every((test) => test(listing)));
  }

  /** The address of this search with some parameters replaced. */
  addressWith(changes: Record<string, string | undefined>): string {
    const parameters = Object.entries({ ...this.query, ...changes })
      .filter(([, value]) => value)
      .map(([key, value]) => `${key}=${encodeURIComponent(value ?? "")}`);
    return `${this.address}?${parameters.join("&")}`;
  }

  get sorts() {
    return sorts.map(({ value, label }) => ({ value, label, selected: value === this.sort.value }));
  }

  get sort() {
    return sorts.find(({ value }) => value === this.query.sort) ?? (sorts[0] as (typeof sorts)[0]);
  }

  /** Two requests that ask for the same have the same identity. */
  get identity(): string {
    const { sort: _, ...asked } = this.query;
    return JSON.stringify(Object.entries(asked).sort());
  }

  private readonly byFit = (a: Listing, b: Listing) =>
    (this.fits.get(b) ?? 0) - (this.fits.get(a) ?? 0) ||
    Number(isBoosted(b)) - Number(isBoosted(a)) ||
    b.publishedAt.getTime() - a.publishedAt.getTime();
}
