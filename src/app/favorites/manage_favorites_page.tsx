import { useLayoutEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { FloatingNavigationMenu } from "@/app/menu/navigation_menu/floating_navigation_menu";
import { useFollowingAddress } from "@/app/routing/use_page";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { lookupPlural } from "@/packages/localization/localization";
import { BottomTabBar } from "@/packages/zarnel_ui/bottom_tab_bar";
import { icons } from "@/packages/zarnel_ui/icons";
import { LateView, SideBySide } from "@/packages/zarnel_ui/side_by_side";
import { TitleWithCount } from "@/packages/zarnel_ui/title_with_count";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import {
  FavoriteItemsBloc,
  type FavoritesItemsState,
  FetchInitialFavorites,
} from "./favorite_items_bloc";
import { FavoriteItemsPage } from "./favorite_items_page";
import {
  FavoriteSellersBloc,
  FavoriteSellersLoaded,
  type FavoriteSellersState,
  FetchInitialFavoriteSellers,
} from "./favorite_sellers_bloc";
import { FavoriteSellersPage } from "./favorite_sellers_page";

export function ManageFavoritesPage({ tab = 0 }: { tab?: number }) {
  return (
    <Provide
      all={[
        provide(FavoriteItemsBloc, () => new FavoriteItemsBloc()),
        provide(FavoriteSellersBloc, () => new FavoriteSellersBloc()),
      ]}
    >
      <Tabs initial={tab === 1 ? 1 : 0} />
    </Provide>
  );
}

function Tabs({ initial }: { initial: 0 | 1 }) {
  const items = useBloc(FavoriteItemsBloc);
  const sellers = useBloc(FavoriteSellersBloc);
  useLayoutEffect(() => {
    items.add(new FetchInitialFavorites());
    sellers.add(new FetchInitialFavoriteSellers());
  }, [items, sellers]);

  const [tab, setTab] = useState(initial);
  const followAddress = useFollowingAddress();
  const select = (next: 0 | 1) => {
    setTab(next);
    followAddress({ tab: next || undefined });
  };
  const listingsCount = useBlocState(FavoriteItemsBloc, countListings);
  const sellersCount = useBlocState(FavoriteSellersBloc, countSellers);
  return (
    <View style={styles.page}>
      <ZAppBar
        title={<TitleWithCount title={t("favorites")} count={[listingsCount, sellersCount][tab]} />}
      />
      <View style={styles.tabs}>
        <FloatingNavigationMenu hasConversations />
        <SideBySide shown={tab}>
          <FavoriteItemsPage />
          <LateView isShown={tab === 1}>
            <FavoriteSellersPage />
          </LateView>
        </SideBySide>
      </View>
      <BottomTabBar
        tabs={[
          { name: 0, icon: icons.heartFilled, label: t("ads") },
          { name: 1, icon: icons.sellers, label: t("sellers") },
        ]}
        selected={tab}
        onSelect={select}
        iconSize={14}
      />
    </View>
  );
}

function countListings({ isLoading, count, estimatedCount }: FavoritesItemsState) {
  if (isLoading || estimatedCount === undefined) return undefined;
  return /^\d+$/.test(estimatedCount)
    ? lookupPlural("count_listings", count)
    : t("count_listings.many", { args: [estimatedCount] });
}

const countSellers = (state: FavoriteSellersState) =>
  state instanceof FavoriteSellersLoaded ? lookupPlural("count_sellers", state.count) : undefined;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.background },
  tabs: { flex: 1 },
});
