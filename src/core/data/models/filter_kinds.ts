import { rowFor, type Word } from "@/packages/record/word";
import { MoneyAmount } from "./money_amount";
import { formatBound } from "./request_params";
import type { SearchFilter, SearchFilterBucket } from "./search_filter";

export type FilterKind =
  "category" | "multi" | "simple" | "range-bucket" | "range-form" | "minmax" | "geolocation";

type Text = string | undefined;

/** What kinds of filters do apart. */
interface FilterRules {
  /** A request names values of the filter, or one of its lower and one of its upper bounds. */
  readonly choice: "values" | "bounds";
  /** Whether another value is chosen beside the first, not in its place. */
  readonly takesSeveral: boolean;
  readonly line: (filter: SearchFilter) => Text;
  readonly chips: (filter: SearchFilter) => readonly string[];
  /** A saved search keeps these parameters of the choice. */
  readonly params: (filter: SearchFilter) => Readonly<Record<string, Text>>;
}

const single = (label: (filter: SearchFilter) => Text): FilterRules => ({
  choice: "values",
  takesSeveral: false,
  line: label,
  chips: (filter) => [label(filter)].filter((each) => each !== undefined),
  params: (filter) => ({ [filter.key]: filter.getSelectedValue() }),
});

const range = (bounds: (filter: SearchFilter) => readonly Text[]) => ({
  line: (filter: SearchFilter) => {
    const [from, to] = bounds(filter);
    return [from && `%From% ${from}`, to && `%To% ${to}`].filter(Boolean).join(" - ") || undefined;
  },
  chips: (filter: SearchFilter) => {
    const [from, to] = bounds(filter);
    const chosen = from && to ? `${from} - ${to}` : from ? `%From% ${from}` : to && `%To% ${to}`;
    return chosen ? [[filter.label, chosen].filter(Boolean).join(": ")] : [];
  },
});

const isSelected = (bucket: SearchFilterBucket) => bucket.localSelected;
const selectedLabels = ({ buckets }: SearchFilter) =>
  buckets.filter(isSelected).map((bucket) => bucket.label);

/** Unlike `getSelectedBucket` this follows the first selected bucket of each level. */
function categoryLabel({ buckets }: SearchFilter): Text {
  let bucket = buckets.find(isSelected);
  for (let below = bucket; below; below = below.buckets.find(isSelected)) bucket = below;
  return bucket?.displayLabel;
}

const simple = single((filter) => filter.getSelectedLabel());

const kinds: Readonly<Record<FilterKind, FilterRules>> = {
  category: single(categoryLabel),
  simple,
  "range-bucket": simple,
  multi: {
    choice: "values",
    takesSeveral: true,
    line: (filter) => selectedLabels(filter).join(", ") || undefined,
    chips: selectedLabels,
    params: ({ key, buckets }) => {
      const selected = buckets.filter((bucket) => bucket.selected);
      return { [key]: selected.map((bucket) => bucket.value).join(",") };
    },
  },
  geolocation: {
    choice: "values",
    takesSeveral: false,
    line: () => undefined,
    chips: selectedLabels,
    params: (filter) => ({ place_id: filter.place?.id, [filter.key]: filter.getSelectedValue() }),
  },
  "range-form": {
    choice: "values",
    takesSeveral: false,
    ...range(({ minRange, maxRange }) =>
      [minRange, maxRange].map(
        (bound) => bound && MoneyAmount.fromEuro(bound.value).amountInEuroFormattedWithoutEuro,
      ),
    ),
    params: ({ minRange, maxRange }) => ({
      ...(minRange && { [minRange.key]: formatBound(minRange.value) }),
      ...(maxRange && { [maxRange.key]: formatBound(maxRange.value) }),
    }),
  },
  minmax: {
    choice: "bounds",
    takesSeveral: false,
    ...range(({ minBuckets, maxBuckets }) =>
      [minBuckets, maxBuckets].map((buckets) => buckets.find(isSelected)?.label),
    ),
    params: (filter) => ({
      [`${filter.key}_min`]: filter.getSelectedValue(filter.minBuckets),
      [`${filter.key}_max`]: filter.getSelectedValue(filter.maxBuckets),
    }),
  },
};

/** A filter of an unknown kind isn't shown; a saved search keeps its value all the same. */
const unknown = single(() => undefined);

export const rulesFor = (kind: Word<FilterKind> | undefined): FilterRules =>
  rowFor(kind, kinds) ?? unknown;
