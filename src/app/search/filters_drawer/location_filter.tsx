import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { Place } from "@/core/data/models/place";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { SearchBloc } from "../search_bloc";
import { LocationFilterSelected } from "../search_event";
import { FilterCard, filterCardStyle } from "./filter_card";
import type { FilterControlProps } from "./filter_control";
import { LocationPickerFilter } from "./location_picker_filter";
import { MultiSelectionFilter } from "./multi_selection_filter";

/** The filter is a place, and how far around it the search goes. */
export function LocationFilter({ filter, ...tile }: FilterControlProps) {
  const search = useBloc(SearchBloc);
  const isSearched = useBlocState(
    search,
    ({ isLoading, hasLoadFailed }) => !isLoading && !hasLoadFailed,
  );
  const choose = (place: Place | undefined) =>
    search.add(new LocationFilterSelected(filter.key, place));
  return (
    <View style={styles.column}>
      <View style={[filterCardStyle, styles.place]}>
        <View style={styles.picker}>
          <LocationPickerFilter
            label={t("location")}
            value={filter.place?.regionAddress}
            onChanged={choose}
          />
        </View>
        {filter.place && (
          <IconButton
            icon={icons.clear}
            label={t("clear")}
            size={16}
            color={grey[700]}
            onPress={() => choose(undefined)}
          />
        )}
      </View>
      {filter.buckets.length > 0 && (
        <MultiSelectionFilter {...tile} filter={filter} title={t("distance")} />
      )}
      {filter.buckets.length === 0 && filter.place && isSearched && (
        <FilterCard title={t("distance")}>
          <ZText>{t("no_results_near_location")}</ZText>
        </FilterCard>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  place: { flexDirection: "row", alignItems: "center" },
  // The row has more room at its start than the other filters.
  picker: { flex: 1, marginLeft: -4 },
});
