import { StyleSheet, View } from "react-native";
import { exploreAction } from "@/app/common/explore_action";
import { t } from "@/app/common/t";
import { RoomForMenu } from "@/app/menu/navigation_menu/room_for_menu";
import type { User } from "@/core/data/models/user";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { byItself } from "@/packages/zarnel_ui/feedback/next_try";
import { NoResultsContainer } from "@/packages/zarnel_ui/feedback/no_results_container";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { PaginatedList } from "@/packages/zarnel_ui/lists/paginated_list";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { FavoriteSellerCard } from "./favorite_seller_card";
import {
  FavoriteSellersBloc,
  FavoriteSellersError,
  FavoriteSellersLoaded,
  FetchInitialFavoriteSellers,
  FetchNextFavoriteSellers,
} from "./favorite_sellers_bloc";

export function FavoriteSellersPage() {
  const bloc = useBloc(FavoriteSellersBloc);
  const state = useBlocState(FavoriteSellersBloc);
  useBlocListener(FavoriteSellersBloc, (previous, next) => {
    if (next instanceof FavoriteSellersError) ZarnelSnackbar.error(t(next.message));
    if (!(next instanceof FavoriteSellersLoaded)) return;
    const { error, unfollowError } = next;
    const wasTold = previous instanceof FavoriteSellersLoaded && previous.error === error;
    if (error && !wasTold) ZarnelSnackbar.error(t(error.message));
    if (unfollowError) ZarnelSnackbar.error(t(unfollowError.message));
  });

  const reload = () => bloc.add(new FetchInitialFavoriteSellers());
  if (state instanceof FavoriteSellersError) {
    return (
      <View style={styles.centre}>
        <RetryBlock message="something_went_wrong" onRetry={byItself} />
      </View>
    );
  }
  if (!(state instanceof FavoriteSellersLoaded)) return <CentredSpinner />;
  const { favoriteSellers, hasReachedMax, error } = state;
  if (favoriteSellers.length === 0) return hasReachedMax ? <NoSellers /> : <CentredSpinner />;
  return (
    <ScrollPage onRefresh={async () => reload()} style={styles.list}>
      <PaginatedList
        items={favoriteSellers}
        keyOf={({ id }) => id}
        renderItem={drawSeller}
        hasReachedMax={hasReachedMax}
        hasError={error !== undefined}
        onLoadMore={() => bloc.add(new FetchNextFavoriteSellers())}
      />
      <RoomForMenu hasConversations />
    </ScrollPage>
  );
}

const drawSeller = (seller: User) => <FavoriteSellerCard seller={seller} />;

function NoSellers() {
  return (
    <View style={styles.centre}>
      <NoResultsContainer
        text={t("no_favorite_sellers")}
        action={exploreAction(t("follow_favorite_sellers_tip"))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  centre: { flex: 1, justifyContent: "center" },
  list: { backgroundColor: colors.white },
});
