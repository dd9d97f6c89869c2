import type { Text } from "../http/language.ts";
import type { Option } from "../world/attributes.ts";
import type { Listing } from "../world/listings.ts";
import { type Filter, showBucket } from "./filter.ts";

interface Choice {
  key: string;
  label: Text;
  /** "multi" takes several values, joined by commas; the others take one. */
  type: "multi" | "simple" | "range-bucket";
  options: Option[];
  /** Whether a listing has a value. */
  has(listing: Listing, value: string): boolean;
}

export function choiceFilter({ key, label, type, options, has }: Choice): Filter {
  const chosenIn = (query: Readonly<Record<string, string>>) =>
    (query[key] ?? "").split(",").filter((value) => options.some((each) => each.value === value));

  const filter: Filter = {
    keys: [key],

    test(query) {
      const chosen = chosenIn(query);
      if (chosen.length === 0) return undefined;
      return (listing) => chosen.some((value) => has(listing, value));
    },

    show(search) {
      const chosen = chosenIn(search.query);
      const found = search.without(filter);
      const buckets = options.flatMap((option) => {
        const { value } = option;
        const selected = chosen.includes(value);
        const count = found.filter((listing) => has(listing, value)).length;
        if (count === 0 && !selected) return [];
        const others = type === "multi" ? chosen.filter((each) => each !== value) : [];
        const next = selected ? others : [...others, value];
        return [showBucket(search, option, selected, count, { [key]: next.join(",") })];
      });
      if (buckets.length === 0) return undefined;
      return { key, type, label, selected: chosen.length > 0, buckets };
    },
  };
  return filter;
}
