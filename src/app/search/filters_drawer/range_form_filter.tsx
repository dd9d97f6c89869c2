import { t } from "@/app/common/t";
import { transformDoubleToFormattedString } from "@/core/data/models/number_formats";
import type { SearchFilter } from "@/core/data/models/search_filter";
import { useBloc } from "@/packages/bloc/provide";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { SearchBloc } from "../search_bloc";
import { RangeFilterUpdated } from "../search_event";
import { FilterCard } from "./filter_card";
import { RangeInputModal } from "./range_input_modal";
import { nameOfBound, TwoBounds } from "./two_bounds";

export function RangeFormFilter({ filter }: { filter: SearchFilter }) {
  const search = useBloc(SearchBloc);
  const { key, label = "", minRange, maxRange } = filter;
  const [min, max] = [minRange?.value, maxRange?.value];

  const open = (isMinFocused: boolean) =>
    showZarnelModalBottomSheet(
      () => (
        <RangeInputModal
          title={label}
          min={min}
          max={max}
          isMinFocused={isMinFocused}
          onApply={(from, to) => search.add(new RangeFilterUpdated(key, from, to))}
        />
      ),
      { isScrollControlled: true },
    );
  return (
    <FilterCard title={filter.displayLabel} hint={t("select_price_range")}>
      <TwoBounds
        min={
          <Bound
            name={nameOfBound(filter.displayLabel, t("from"))}
            hint={`${t("from")} 0`}
            value={min}
            onTap={() => open(true)}
          />
        }
        max={
          <Bound
            name={nameOfBound(filter.displayLabel, t("to"))}
            hint={t("to")}
            value={max}
            onTap={() => open(false)}
          />
        }
      />
    </FilterCard>
  );
}

interface BoundProps {
  name: string;
  hint: string;
  value: number | undefined;
  onTap: () => void;
}

function Bound({ name, hint, value, onTap }: BoundProps) {
  return (
    <CustomTextFormField
      label={name}
      hintText={hint}
      value={value === undefined ? "" : transformDoubleToFormattedString(value)}
      isReadOnly
      onTap={onTap}
    />
  );
}
