import { ScrollView, StyleSheet, View } from "react-native";
import {
  AllCategoriesRequested,
  CategoriesBloc,
  CategoriesLoaded,
  CategoriesLoadFailed,
} from "@/app/categories/categories_bloc";
import { CategoryTile } from "@/app/categories/category_tile";
import { t } from "@/app/common/t";
import { FloatingNavigationMenu } from "@/app/menu/navigation_menu/floating_navigation_menu";
import { RoomForMenu } from "@/app/menu/navigation_menu/room_for_menu";
import { AppRouter, push } from "@/app/routing/app_router";
import type { Category } from "@/core/data/models/category";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { CategorySectionTitle } from "@/packages/zarnel_ui/category_section_title";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { RecentCategoriesCubit } from "./recent_categories_cubit";
import { recentVisits } from "./recent_visits";

export function AllCategories() {
  return (
    <View style={styles.page}>
      <ZAppBar title={t("browse_categories")} />
      <FloatingNavigationMenu />
      <Categories />
    </View>
  );
}

function Categories() {
  const categories = useBloc(CategoriesBloc);
  const state = useBlocState(CategoriesBloc);
  if (state instanceof CategoriesLoadFailed) {
    const retry = () => categories.add(new AllCategoriesRequested());
    return <RetryBlock message={state.exception.message} onRetry={retry} />;
  }
  if (state instanceof CategoriesLoaded) return <CategoryTiles tree={state.categories} />;
  return <CentredSpinner />;
}

function CategoryTiles({ tree }: { tree: readonly Category[] }) {
  const recentCategories = useBloc(RecentCategoriesCubit);
  const { categories: recent } = useBlocState(RecentCategoriesCubit);

  const open = (category: Category) => {
    const { isLeaf, subCategories } = category;
    if (!isLeaf) return push("/sub_categories", { parentCategory: category, subCategories });
    void recentCategories.addRecentCategory(category);
    return AppRouter.goToSearchPageWithCategory(category);
  };
  return (
    <ScrollView>
      {recent.length > 0 && (
        <>
          <CategorySectionTitle title={t("recent_visits")} />
          {recentVisits(tree, recent).map(({ category, root }) => (
            <CategoryTile
              key={category.id}
              title={category.name}
              subtitle={root.name}
              iconUrl={root.iconUrl}
              hasChevron
              onTap={() => AppRouter.goToSearchPageWithCategory(category)}
            />
          ))}
          <CategorySectionTitle title={t("all_categories")} />
        </>
      )}
      <View style={styles.gap} />
      {tree.map((category) => (
        <CategoryTile
          key={category.id}
          title={category.name}
          iconUrl={category.iconUrl}
          hasChevron
          onTap={() => open(category)}
        />
      ))}
      <RoomForMenu />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
  gap: { height: 5 },
});
