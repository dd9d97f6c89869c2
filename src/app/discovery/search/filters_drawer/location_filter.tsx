/*
 * Combines a place picker with the distance choices around the chosen place. Picking a place adds
 * an event to the search bloc, and the filter passed in afterwards decides what stands below the
 * picker: chips when it has buckets, a note about missing results when it has a place but no
 * buckets, and nothing when it has neither.
 */
import { StyleSheet, View } from "react-native";
import { LocationPickerFilter } from "@/app/common/places/location_picker_filter";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { SearchBloc } from "../search_bloc";
import { LocationFilterSelected } from "../search_event";
import type { FilterControlProps } from "./dynamic_filters";
import { FilterCard, filterCardStyle } from "./filter_card";
import { MultiSelectionFilter } from "./multi_selection_filter";

/** A place, and how far around it. */
export function LocationFilter({ filter, ...tile }: FilterControlProps) {
  const search = useBloc(SearchBloc);
  return (
    <View style={styles.column}>
      <View style={filterCardStyle}>
        <LocationPickerFilter
          label={t("location")}
          value={filter.place?.regionAddress}
          onChanged={(place) => search.add(new LocationFilterSelected(place))}
        />
      </View>
      {filter.buckets.length > 0 && (
        <MultiSelectionFilter {...tile} filter={filter} title={t("distance")} />
      )}
      {filter.buckets.length === 0 && filter.place && (
        <FilterCard title={t("distance")}>
          <ZText>{t("no_results_near_location")}</ZText>
        </FilterCard>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: 8 } });
