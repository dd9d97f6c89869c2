import { type Attribute, attributesOf } from "../world/attributes.ts";
import type { Category } from "../world/categories.ts";
import { text } from "../world/wording.ts";
import { categoryFilter } from "./category_filter.ts";
import { choiceFilter } from "./choice_filter.ts";
import type { Filter } from "./filter.ts";
import { nearbyFilter } from "./nearby_filter.ts";
import { chosenRangeFilter, typedRangeFilter } from "./range_filters.ts";

const priceFilter = typedRangeFilter({
  key: "price",
  label: text("Price", "Τιμή", "Цена"),
  unit: "€",
  numberOf: ({ price }) => (price.type === "free" ? 0 : price.amount),
});

const deliveryFilter = choiceFilter({
  key: "delivery",
  label: text("Delivery", "Παράδοση", "Доставка"),
  type: "simple",
  options: [
    { value: "courier", label: text("Sent by courier", "Αποστολή με κούριερ", "С куриер") },
    { value: "meeting", label: text("Only in person", "Μόνο από κοντά", "Само лично") },
  ],
  has: ({ canMail }, value) => canMail === (value === "courier"),
});

const day = 24 * 3600_000;

const ageFilter = (now: Date) =>
  choiceFilter({
    key: "published",
    label: text("Published", "Δημοσιεύτηκε", "Публикувана"),
    type: "range-bucket",
    options: [
      {
        value: "1",
        label: text("In the last 24 hours", "Το τελευταίο 24ωρο", "В последните 24 часа"),
      },
      {
        value: "7",
        label: text("In the last week", "Την τελευταία εβδομάδα", "Последната седмица"),
      },
      { value: "30", label: text("In the last month", "Τον τελευταίο μήνα", "Последния месец") },
    ],
    has: ({ publishedAt }, days) => now.getTime() - publishedAt.getTime() <= Number(days) * day,
  });

/** The filters for a search in this category, if in any. */
export function filtersFor(category: Category | undefined, now: Date): Filter[] {
  const own = category ? attributesOf(category).map(attributeFilter) : [];
  return [categoryFilter, priceFilter, nearbyFilter, ...own, deliveryFilter, ageFilter(now)];
}

function attributeFilter({ key, label, kind, unit, options }: Attribute): Filter {
  if (kind === "number") {
    const range = { key, label, unit, numberOf: numberAt(key) };
    return unit ? typedRangeFilter(range) : chosenRangeFilter(range);
  }
  return choiceFilter({
    key,
    label,
    type: "multi",
    options,
    has: ({ attributes }, value) => attributes.get(key)?.includes(value) ?? false,
  });
}

const numberAt =
  (key: string) =>
  ({ attributes }: { attributes: ReadonlyMap<string, string[]> }) => {
    const value = attributes.get(key)?.[0];
    return value === undefined ? undefined : Number(value);
  };
