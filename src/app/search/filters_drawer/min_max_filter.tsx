import { t } from "@/app/common/t";
import type { SearchFilter, SearchFilterBucket } from "@/core/data/models/search_filter";
import { useBloc } from "@/packages/bloc/provide";
import { DropdownField } from "@/packages/zarnel_ui/inputs/dropdown_field";
import { SearchBloc } from "../search_bloc";
import { MinMaxFilterMaxSelected, MinMaxFilterMinSelected } from "../search_event";
import { FilterCard } from "./filter_card";
import { nameOfBound, TwoBounds } from "./two_bounds";

/** The bounds are chosen from what there is. */
export function MinMaxFilter({ filter }: { filter: SearchFilter }) {
  const search = useBloc(SearchBloc);
  const { key, displayLabel, minBuckets, maxBuckets } = filter;
  return (
    <FilterCard title={displayLabel} hint={t("select_price_range")}>
      <TwoBounds
        min={
          <Bound
            filter={displayLabel}
            name={t("from")}
            buckets={minBuckets}
            selected={filter.getSelectedValue(minBuckets)}
            onChosen={(value) => search.add(new MinMaxFilterMinSelected(key, value))}
          />
        }
        max={
          <Bound
            filter={displayLabel}
            name={t("to")}
            buckets={maxBuckets}
            selected={filter.getSelectedValue(maxBuckets)}
            onChosen={(value) => search.add(new MinMaxFilterMaxSelected(key, value))}
          />
        }
      />
    </FilterCard>
  );
}

interface BoundProps {
  filter: string;
  name: string;
  buckets: readonly SearchFilterBucket[];
  selected: string | undefined;
  onChosen: (value: string | undefined) => void;
}

/** The first line of a bound's menu takes the choice back. */
function Bound({ filter, name, buckets, selected, onChosen }: BoundProps) {
  const none = { label: name, value: undefined };
  const options = buckets.map(({ displayLabel, value }) => ({ label: displayLabel, value }));
  const chosen = options.find(({ value }) => value === selected);
  return (
    <DropdownField<string | undefined>
      label={nameOfBound(filter, name)}
      placeholder={none}
      options={chosen ? [none, ...options] : options}
      selected={chosen}
      onChanged={({ value }) => onChosen(value)}
    />
  );
}
