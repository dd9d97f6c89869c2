import { StyleSheet, View } from "react-native";
import { useBloc } from "@/packages/bloc/provide";
import { useScrolled } from "@/packages/zarnel_ui/scrolling/scroll";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { shadow } from "@/packages/zarnel_ui/tokens/material";
import { showSearchFilters } from "../filters_drawer/search_filters_drawer";
import { SearchBloc } from "../search_bloc";
import { ScrollingIndexSelected } from "../search_event";
import type { SearchState } from "../search_state";
import { FilterChips } from "./filter_chips";
import { NotificationButton } from "./notification_button";
import { SortingOptions } from "./sorting_options";

export function FiltersPersistentAppbar({ state }: { state: SearchState }) {
  const search = useBloc(SearchBloc);
  const { searchResult, searchWithSeller, seller, savedSearchId, hasLoadFailed } = state;
  const isSellerOutOfSight = useScrolled(({ offset, header }) => offset > header + 1);

  return (
    <View style={styles.bar}>
      <FilterChips
        filters={state.filters}
        seller={searchWithSeller && isSellerOutOfSight ? seller : undefined}
        saveButton={
          searchResult.canSave &&
          !hasLoadFailed && <NotificationButton isSaved={savedSearchId !== undefined} />
        }
        sortMenu={searchResult.docCount > 0 && <SortingOptions options={searchResult.sorts} />}
        onChip={(index) => {
          if (state.areFiltersLoaded) showSearchFilters();
          search.add(new ScrollingIndexSelected(index));
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 45,
    paddingVertical: 4,
    justifyContent: "center",
    backgroundColor: zarnelColorsPalette.white,
    ...shadow(2),
  },
});
