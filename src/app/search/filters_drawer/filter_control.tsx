import type { ReactNode } from "react";
import type { FilterKind } from "@/core/data/models/filter_kinds";
import type { SearchFilter } from "@/core/data/models/search_filter";
import { rowFor } from "@/packages/record/word";
import { CategoryFilter } from "./category_filter";
import { LocationFilter } from "./location_filter";
import { MinMaxFilter } from "./min_max_filter";
import { MultiSelectionFilter } from "./multi_selection_filter";
import { RangeFormFilter } from "./range_form_filter";
import { SimpleSelectionFilter } from "./simple_selection_filter";

export interface FilterControlProps {
  filter: SearchFilter;
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
  /** Scrolls the whole list. It stays the same function. */
  scrollToTop: () => void;
}

const controls: Readonly<Record<FilterKind, (props: FilterControlProps) => ReactNode>> = {
  category: CategoryFilter,
  geolocation: LocationFilter,
  multi: MultiSelectionFilter,
  simple: SimpleSelectionFilter,
  "range-bucket": SimpleSelectionFilter,
  "range-form": RangeFormFilter,
  minmax: MinMaxFilter,
};

export function FilterControl(props: FilterControlProps) {
  const Control = rowFor(props.filter.type, controls);
  return Control && <Control {...props} />;
}
