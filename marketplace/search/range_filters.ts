import type { Text } from "../http/language.ts";
import type { Listing } from "../world/listings.ts";
import { type Filter, type Query, showBucket } from "./filter.ts";

interface Range {
  key: string;
  label: Text;
  unit?: string;
  numberOf(listing: Listing): number | undefined;
}

interface Bounds {
  min?: number;
  max?: number;
}

function boundsOf(query: Query, key: string): Bounds {
  const bound = (name: string) => {
    const value = Number.parseFloat(query[`${key}_${name}`] ?? "");
    return Number.isFinite(value) ? value : undefined;
  };
  return { min: bound("min"), max: bound("max") };
}

const within =
  ({ key, numberOf }: Range): Filter["test"] =>
  (query) => {
    const bounds = boundsOf(query, key);
    if (bounds.min === undefined && bounds.max === undefined) return undefined;
    return (listing) => {
      const number = numberOf(listing);
      return number !== undefined && isBetween(number, bounds);
    };
  };

function isBetween(number: number, { min = -Infinity, max = Infinity }: Bounds): boolean {
  return min <= number && number <= max;
}

/** Both bounds are typed. */
export function typedRangeFilter(range: Range): Filter {
  const { key, label, unit } = range;
  return {
    keys: [`${key}_min`, `${key}_max`],
    test: within(range),
    show({ query }) {
      const { min, max } = boundsOf(query, key);
      return {
        key,
        type: "range-form",
        label,
        unit,
        selected: min !== undefined || max !== undefined,
        ranges: {
          min: { key: `${key}_min`, value: min ?? null },
          max: { key: `${key}_max`, value: max ?? null },
        },
      };
    },
  };
}

/** Both bounds are chosen among the numbers that occur. */
export function chosenRangeFilter(range: Range): Filter {
  const { key, label, unit, numberOf } = range;
  const filter: Filter = {
    keys: [`${key}_min`, `${key}_max`],
    test: within(range),
    show(search) {
      const { min, max } = boundsOf(search.query, key);
      const numbers = search.without(filter).flatMap((listing) => numberOf(listing) ?? []);
      const chosen = [min, max].flatMap((bound) => bound ?? []);
      const options = [...new Set([...numbers, ...chosen])].sort((a, b) => a - b);
      if (options.length === 0) return undefined;

      const buckets = (name: "min" | "max", bound: number | undefined) =>
        options.map((option) => {
          const value = String(option);
          const next = { min, max, [name]: option };
          const found = numbers.filter((number) => isBetween(number, next));
          const change = { [`${key}_${name}`]: option === bound ? undefined : value };
          return showBucket(
            search,
            { value, label: value },
            option === bound,
            found.length,
            change,
          );
        });
      return {
        key,
        type: "minmax",
        label,
        unit,
        selected: chosen.length > 0,
        min: { buckets: buckets("min", min) },
        max: { buckets: buckets("max", max) },
      };
    },
  };
  return filter;
}
