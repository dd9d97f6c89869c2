import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import {
  AllCategoriesRequested,
  CategoriesBloc,
  CategoriesLoaded,
  CategoriesLoadFailed,
} from "@/app/categories/categories_bloc";
import { CategoryTile } from "@/app/categories/category_tile";
import { t } from "@/app/common/t";
import { AppConfigurationBloc } from "@/app/configuration/app_configuration_bloc";
import type { Category } from "@/core/data/models/category";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { AutocompleteSearchBloc } from "./autocomplete_search_bloc";
import { AutocompleteSearchField } from "./autocomplete_search_field";
import { SuggestionTile } from "./suggestion_tile";

export interface AutocompleteSearchPageProps {
  onSubmit: (term: string) => void;
  onCategory: (category: Category) => void;
  searchTerm?: string;
  /** Set when only one seller's listings are searched. */
  isSearchOnProfile?: boolean;
  /** The id of the category that suggestions come from. */
  category?: string;
}

export function AutocompleteSearchPage({
  onSubmit,
  onCategory,
  searchTerm,
  isSearchOnProfile = false,
  category,
}: AutocompleteSearchPageProps) {
  usePageTitle(t("search"));
  const { top } = useSafeAreaInsets();
  return (
    <Provide
      all={[
        provide(AutocompleteSearchBloc, () => new AutocompleteSearchBloc(category, searchTerm)),
      ]}
    >
      <View style={[styles.page, { paddingTop: top }]}>
        <AutocompleteSearchField
          initialTerm={searchTerm}
          isSearchOnProfile={isSearchOnProfile}
          onSubmit={onSubmit}
        />
        <Results onSubmit={onSubmit} onCategory={onCategory} />
        <SeasonalFooter />
      </View>
    </Provide>
  );
}

function Results({
  onSubmit,
  onCategory,
}: Pick<AutocompleteSearchPageProps, "onSubmit" | "onCategory">) {
  const { searchSuggestions = [], searchQuery } = useBlocState(AutocompleteSearchBloc);
  const tree = useBloc(CategoriesBloc);
  const categories = useBlocState(CategoriesBloc);
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.results}>
      {searchSuggestions.map(({ value, label, isHistory }) => (
        <SuggestionTile
          key={`${isHistory} ${value} ${label}`}
          label={label}
          query={searchQuery}
          isHistory={isHistory}
          onPress={() => onSubmit(value)}
        />
      ))}
      {categories instanceof CategoriesLoaded && (
        <>
          <ZText type="titleSmall" role="heading" aria-level={2} style={styles.title}>
            {t("browse_categories")}
          </ZText>
          {categories.categories.map((category) => (
            <CategoryTile
              key={category.id}
              title={category.name}
              iconUrl={category.iconUrl}
              hasChevron
              onTap={() => onCategory(category)}
            />
          ))}
        </>
      )}
      {categories instanceof CategoriesLoadFailed && (
        <RetryBlock
          message={categories.exception.message}
          onRetry={() => tree.add(new AllCategoriesRequested())}
        />
      )}
    </ScrollView>
  );
}

function SeasonalFooter() {
  const isChristmas = useBlocState(AppConfigurationBloc, (state) => state.isChristmas);
  if (!isChristmas) return null;
  return <ZPicture path="assets/images/xmas-footer.png" width="100%" style={styles.footer} />;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
  results: { flex: 1 },
  title: { fontWeight: "700", marginTop: 20, marginBottom: 8, marginHorizontal: 16 },
  footer: { marginBottom: 8 },
});
