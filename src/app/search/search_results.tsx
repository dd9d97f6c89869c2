import { StyleSheet, View } from "react-native";
import { BundleCardListing } from "@/app/bundles/bundle_card_listing_view";
import { PaginatedListings } from "@/app/listings/paginated_listings";
import { SimpleCardListing } from "@/app/listings/simple_card_listing";
import { RoomForMenu } from "@/app/menu/navigation_menu/room_for_menu";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Listing } from "@/core/data/models/listing";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { lookupPlural } from "@/packages/localization/localization";
import { failureOf } from "@/packages/zarnel_api/api_exception";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { EmptyResult } from "./empty_result";
import { FiltersPersistentAppbar } from "./filter_bar/filters_persistent_appbar";
import { SaveSearchCard } from "./save_search_card";
import { SearchBloc } from "./search_bloc";
import { SearchResultsRefreshed } from "./search_event";
import type { SearchState } from "./search_state";
import { UserSearchDetailsContainer } from "./user_search_details_container";

const renderCard = (listing: Listing) => <SimpleCardListing listing={listing} />;
const renderBundleCard = (listing: Listing) => <BundleCardListing listing={listing} />;

export function SearchResults() {
  const state = useBlocState(SearchBloc);
  const { seller, searchWithSeller, hasResult } = state;
  const userId = useBlocState(AuthenticationBloc, (session) => session.user?.id);
  return (
    <ScrollPage
      scrollsUpFirst
      header={
        seller &&
        searchWithSeller && (
          <UserSearchDetailsContainer
            key={seller.id}
            seller={seller}
            isMyProfile={seller.id === userId}
          />
        )
      }
      bar={hasResult && <FiltersPersistentAppbar state={state} />}
    >
      <Listings state={state} userId={userId} />
      <RoomForMenu hasConversations hasBundle={state.sellerWithBundles !== undefined} />
    </ScrollPage>
  );
}

function Listings({ state, userId }: { state: SearchState; userId: string | undefined }) {
  const search = useBloc(SearchBloc);
  const { searchResult, isLoading, hasLoadFailed, error, savedSearchId, sellerWithBundles } = state;
  const canBeBundled = sellerWithBundles !== undefined && sellerWithBundles.id !== userId;
  if (isLoading) return <Spinner style={styles.spinner} />;
  if (hasLoadFailed) {
    return (
      <View style={styles.failure}>
        <RetryBlock
          message={failureOf(error).getError}
          onRetry={() => search.add(new SearchResultsRefreshed())}
        />
      </View>
    );
  }
  const refresh = () =>
    new Promise<void>((complete) => search.add(new SearchResultsRefreshed(complete)));
  return (
    <PaginatedListings
      key={state.searchParamsKey}
      initialResult={searchResult}
      renderCard={canBeBundled ? renderBundleCard : renderCard}
      onRefresh={refresh}
      header={
        searchResult.docCount > 0 && (
          <ZText style={styles.count}>{lookupPlural("count_results", searchResult.docCount)}</ZText>
        )
      }
      empty={<EmptyResult state={state} />}
      footer={
        searchResult.canSave &&
        savedSearchId === undefined && (
          <View style={styles.footer}>
            <SaveSearchCard />
          </View>
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  spinner: { marginTop: 80 },
  failure: { marginTop: 48 },
  // The footer's card ends where those of the listings do.
  footer: { marginHorizontal: 6 },
  count: { marginHorizontal: 10, marginTop: 10 },
});
