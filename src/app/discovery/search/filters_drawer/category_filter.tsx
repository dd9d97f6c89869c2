/*
 * Lists the buckets of a category tree, flattened, as checkbox rows in a folding tile. The ticks
 * come from the filter and not from local state, so a tap only adds an event to the search bloc
 * and tells the parent, and the rows change when a new filter is passed in.
 */
import { StyleSheet, View } from "react-native";
import { useBloc } from "@/packages/bloc/provide";
import { ZarnelCheckboxTile } from "@/packages/zarnel_ui/inputs/checkbox_tiles";
import { SearchBloc } from "../search_bloc";
import { FilterSelected } from "../search_event";
import type { FilterControlProps } from "./dynamic_filters";
import { FilterExpansionTile } from "./filter_expansion_tile";
import { filterValueStyle } from "./filter_value_style";

interface Props extends FilterControlProps {
  onChosen: () => void;
}

export function CategoryFilter({ filter, onChosen, ...tile }: Props) {
  const search = useBloc(SearchBloc);
  return (
    <FilterExpansionTile {...tile} title={filter.displayLabel} subtitle={filter.selectedLabel}>
      <View style={styles.values}>
        {filter.flattenedBuckets.map((bucket) => (
          <View key={bucket.value} style={filterValueStyle}>
            <ZarnelCheckboxTile
              value={bucket.localSelected}
              title={bucket.displayLabel}
              isDense
              onChanged={() => {
                search.add(new FilterSelected(filter.key, bucket.value));
                // Runs as soon as the event is added, without waiting for the search that it
                // starts.
                onChosen();
              }}
            />
          </View>
        ))}
      </View>
    </FilterExpansionTile>
  );
}

const styles = StyleSheet.create({ values: { gap: 4 } });
