import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { useBloc } from "@/packages/bloc/provide";
import { ZarnelCheckboxTile } from "@/packages/zarnel_ui/inputs/checkbox_tiles";
import { SearchBloc } from "../search_bloc";
import { FilterSelected } from "../search_event";
import type { FilterControlProps } from "./filter_control";
import { FilterExpansionTile } from "./filter_expansion_tile";
import { type FilterValueProps, filterValueStyle } from "./filter_value";

export function CategoryFilter({ filter, scrollToTop, ...tile }: FilterControlProps) {
  return (
    <FilterExpansionTile {...tile} title={filter.displayLabel} subtitle={filter.selectedLabel}>
      <View style={styles.values}>
        {filter.flattenedBuckets.map(({ value, displayLabel, localSelected }) => (
          <CategoryTile
            key={value}
            filterKey={filter.key}
            value={value}
            label={displayLabel}
            isSelected={localSelected}
            onChosen={scrollToTop}
          />
        ))}
      </View>
    </FilterExpansionTile>
  );
}

const CategoryTile = memo(function CategoryTile({
  filterKey,
  value,
  label,
  isSelected,
  onChosen,
}: FilterValueProps & { onChosen: () => void }) {
  const search = useBloc(SearchBloc);
  const choose = () => {
    search.add(new FilterSelected(filterKey, value));
    onChosen();
  };
  return (
    <View style={filterValueStyle}>
      <ZarnelCheckboxTile value={isSelected} title={label} isDense onChanged={choose} />
    </View>
  );
});

const styles = StyleSheet.create({ values: { gap: 4 } });
