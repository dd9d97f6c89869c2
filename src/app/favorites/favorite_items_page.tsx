import { StyleSheet, View } from "react-native";
import { exploreAction } from "@/app/common/explore_action";
import { t } from "@/app/common/t";
import { PaginatedGridview } from "@/app/listings/paginated_gridview";
import { SimpleCardListing } from "@/app/listings/simple_card_listing";
import { RoomForMenu } from "@/app/menu/navigation_menu/room_for_menu";
import { push } from "@/app/routing/app_router";
import type { Listing } from "@/core/data/models/listing";
import { SearchResult } from "@/core/data/models/search_result";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { NoResultsContainer } from "@/packages/zarnel_ui/feedback/no_results_container";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import {
  FavoriteItemsBloc,
  FetchInitialFavorites,
  FetchNextFavorites,
  ReFetchFavorites,
} from "./favorite_items_bloc";

export function FavoriteItemsPage() {
  const bloc = useBloc(FavoriteItemsBloc);
  const { favorites, isLoading, error, paginator } = useBlocState(FavoriteItemsBloc);
  if (favorites.length === 0) {
    if (isLoading) return <CentredSpinner />;
    return (
      <View style={styles.centre}>
        {error ? (
          <RetryBlock message={error} onRetry={() => bloc.add(new FetchInitialFavorites())} />
        ) : (
          <NoResultsContainer text={t("no_favorites")} action={exploreAction(t("explore_ads"))} />
        )}
      </View>
    );
  }

  const browseFrom = (selectedListing: Listing) => {
    const { favorites: listings, count, paginator: last } = bloc.state;
    const searchResult = SearchResult.fromListings(listings, count, last);
    push("/immersive_browsing", { searchResult, selectedListing });
  };
  return (
    <PaginatedGridview
      listings={favorites}
      renderCard={(listing) => <SimpleCardListing listing={listing} onPress={browseFrom} />}
      isLoading={isLoading}
      hasError={error !== undefined}
      hasReachedMax={!paginator.hasNextPage}
      onLoadMore={() => bloc.add(new FetchNextFavorites())}
      onRefresh={async () => bloc.add(new ReFetchFavorites())}
    >
      <RoomForMenu hasConversations />
    </PaginatedGridview>
  );
}

const styles = StyleSheet.create({ centre: { flex: 1, justifyContent: "center" } });
