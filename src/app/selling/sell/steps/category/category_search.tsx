import { useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { CategoryTile } from "@/app/categories/category_tile";
import { t } from "@/app/common/t";
import { pushPage } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import type { Category } from "@/core/data/models/category";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { icons } from "@/packages/zarnel_ui/icons";
import { QueryAppBar } from "@/packages/zarnel_ui/query_app_bar";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import {
  CategoriesFiltered,
  CategoriesSearchLoading,
  SearchCategoriesBloc,
  SearchWithQuery,
} from "./search_categories_bloc";

export function CategorySearchBar({ onChosen }: { onChosen: (category: Category) => void }) {
  const search = async () => {
    const category = await pushPage<Category>(() => <CategorySearchPage />).result;
    if (category) onChosen(category);
  };
  return (
    <Tappable onPress={() => void search()} style={styles.bar}>
      <ZIcon icon={icons.search} size={16} color={grey[700]} />
      <ZText>{t("search_category")}</ZText>
    </Tappable>
  );
}

const CategorySearchPage = () => (
  <Provide all={[provide(SearchCategoriesBloc, () => new SearchCategoriesBloc())]}>
    <CategorySearch />
  </Provide>
);

function CategorySearch() {
  const bloc = useBloc(SearchCategoriesBloc);
  const [query, setQuery] = useState("");
  const [isSubmitted, setIsSubmitted] = useState(false);
  const change = (text: string) => {
    setQuery(text);
    setIsSubmitted(false);
    bloc.add(new SearchWithQuery(text));
  };
  return (
    <View style={styles.page}>
      <QueryAppBar
        hintText={t("search_category")}
        query={query}
        onChange={change}
        onSubmit={() => setIsSubmitted(true)}
      />
      <Found isSubmitted={isSubmitted} />
    </View>
  );
}

function Found({ isSubmitted }: { isSubmitted: boolean }) {
  const state = useBlocState(SearchCategoriesBloc);
  const close = useClosePage();
  if (state instanceof CategoriesSearchLoading) return <CentredSpinner />;
  const categories = state instanceof CategoriesFiltered ? state.categories : undefined;
  if (!categories && !isSubmitted) return null;
  if (!categories?.length)
    return (
      <ZText type="titleMedium" style={styles.nothing}>
        {t("no_search")}
      </ZText>
    );
  return (
    <ScrollView keyboardShouldPersistTaps="handled">
      {categories.map((category) => (
        <CategoryTile
          key={category.id}
          title={category.path ?? category.name}
          iconUrl={category.rootIconUrl}
          hasChevron
          onTap={() => close(category)}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  bar: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 12,
    padding: 16,
  },
  nothing: { padding: 32, textAlign: "center" },
});
