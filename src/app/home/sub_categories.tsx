import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { CategoryTile } from "@/app/categories/category_tile";
import { ExpandableCategoryTile } from "@/app/categories/expandable_category_tile";
import { t } from "@/app/common/t";
import { FloatingNavigationMenu } from "@/app/menu/navigation_menu/floating_navigation_menu";
import { AppRouter } from "@/app/routing/app_router";
import type { Category } from "@/core/data/models/category";
import { useBloc } from "@/packages/bloc/provide";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ExtendedPaginatedListings } from "./extended_paginated_listings";
import { TrendingFeedTabView } from "./feed_tab_views";
import { NearbyFeedTabView } from "./nearby_feed_tab_view";
import { RecentCategoriesCubit } from "./recent_categories_cubit";

interface SubCategoriesProps {
  parentCategory: Category;
  subCategories: readonly Category[];
}

export function SubCategories({ parentCategory, subCategories }: SubCategoriesProps) {
  return (
    <View style={styles.page}>
      <ZAppBar title={parentCategory.name} />
      <FloatingNavigationMenu />
      <TabbedHeaderPaginatedListings category={parentCategory} subCategories={subCategories} />
    </View>
  );
}

interface TabbedHeaderPaginatedListingsProps {
  category: Category;
  subCategories: readonly Category[];
}

function TabbedHeaderPaginatedListings({
  category,
  subCategories,
}: TabbedHeaderPaginatedListingsProps) {
  const [selected, select] = useState(0);
  return (
    <ExtendedPaginatedListings
      header={<SubCategoryTiles category={category} subCategories={subCategories} />}
      tabs={[
        { label: t("home_tab_trending"), view: <TrendingFeedTabView categoryId={category.id} /> },
        { label: t("home_tab_nearby"), view: <NearbyFeedTabView categoryId={category.id} /> },
      ]}
      selected={selected}
      onSelect={select}
      scrollsUpFirst={false}
    />
  );
}

function SubCategoryTiles({ category, subCategories }: TabbedHeaderPaginatedListingsProps) {
  const recentCategories = useBloc(RecentCategoriesCubit);
  const visit = (chosen: Category) => {
    void recentCategories.addRecentCategory(chosen);
    AppRouter.goToSearchPageWithCategory(chosen);
  };
  return (
    <View style={styles.tiles}>
      {subCategories.map((each) =>
        each.isLeaf ? (
          <CategoryTile
            key={each.id}
            title={each.name}
            iconUrl={each.iconUrl}
            hasChevron
            onTap={() => visit(each)}
          />
        ) : (
          <ExpandableCategoryTile
            key={each.id}
            title={each.name}
            subCategories={each.subCategories}
            onChoose={visit}
          />
        ),
      )}
      <Tappable
        role="link"
        onPress={() => AppRouter.goToSearchPageWithCategory(category)}
        style={styles.all}
      >
        <ZText type="titleSmall" style={styles.allText}>
          {t("see_all_ads")}
        </ZText>
        <ZIcon icon={icons.forward} color={colors.secondary} />
      </Tappable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  tiles: { marginBottom: 8, backgroundColor: colors.white },
  all: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    minHeight: material.listTile.minHeight,
    paddingHorizontal: 16,
  },
  allText: { fontWeight: "600" },
});
