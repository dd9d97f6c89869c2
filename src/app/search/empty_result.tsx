import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { NoResultsActionCard } from "@/packages/zarnel_ui/feedback/no_results_container";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { SaveSearchCard } from "./save_search_card";
import { SearchBloc } from "./search_bloc";
import { CategoryRemoved } from "./search_event";
import type { SearchState } from "./search_state";

export function EmptyResult({ state }: { state: SearchState }) {
  const search = useBloc(SearchBloc);
  const { searchResult, keyword, savedSearchId } = state;
  const category = searchResult.getSelectedCategoryLabel() ?? "";
  const quotedKeyword = keyword && t("quoted", { args: [keyword] });
  return (
    <View style={styles.column}>
      {searchResult.isCategorySelected ? (
        <NoResultsActionCard
          text={t("no_results_category", { args: [quotedKeyword, category] })}
          actionLabel={t("search_in_all_categories")}
          actionIcon={icons.explore}
          backgroundColor={zarnelColorsPalette.warningBackground}
          onPressed={() => search.add(new CategoryRemoved())}
        />
      ) : (
        <ZText type="bodyLarge" style={styles.text}>
          {t(hasNoAds(state) ? "user_no_ads" : "no_ads_match_your_search")}
        </ZText>
      )}
      {searchResult.canSave && savedSearchId === undefined && <SaveSearchCard />}
    </View>
  );
}

/** Whether the seller sells nothing at all. */
const hasNoAds = ({ searchWithSeller, hasQuery, isFilterSelected }: SearchState) =>
  searchWithSeller && !hasQuery && !isFilterSelected;

const styles = StyleSheet.create({
  column: { gap: 20, paddingHorizontal: 12, paddingVertical: 24 },
  text: { textAlign: "center" },
});
