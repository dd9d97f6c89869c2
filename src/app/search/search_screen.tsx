import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { BundleManagerCubit } from "@/app/bundles/bundle_manager_cubit";
import { shareLink } from "@/app/common/share_link";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { FloatingNavigationMenu } from "@/app/menu/navigation_menu/floating_navigation_menu";
import { useClosePage, useFollowingAddress } from "@/app/routing/use_page";
import { useVisitorChange } from "@/app/session/visitor";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { primary, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { UnseenHeading } from "@/packages/zarnel_ui/unseen_heading";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { OpenFilters } from "./filters_drawer/open_filters";
import { SavedSearchesBloc } from "./saved_searches/saved_searches_bloc";
import { type SearchArguments, SearchBloc } from "./search_bloc";
import { SavedSearchLookedUp, SearchFiltersCleared, SearchResultsRefreshed } from "./search_event";
import { SearchPageSearchBar } from "./search_page_search_bar";
import { SearchResults } from "./search_results";
import type { SearchState } from "./search_state";

export function SearchScreen(opened: SearchArguments) {
  return (
    <Provide
      all={[
        provide(SearchBloc, (read) => new SearchBloc(read(SavedSearchesBloc), opened)),
        provide(OpenFilters, () => new OpenFilters()),
      ]}
    >
      <SearchPage />
    </Provide>
  );
}

function SearchPage() {
  const search = useBloc(SearchBloc);
  const webUrl = useBlocState(SearchBloc, (state) => state.searchResult.webUrl);

  useEffect(() => () => search.add(new SearchFiltersCleared()), [search]);
  // Whoever signs in keeps their place, since their own hearts come by themselves. Those of somebody else have to go.
  useVisitorChange((last) =>
    search.add(last === "nobody" ? new SavedSearchLookedUp() : new SearchResultsRefreshed()),
  );
  useMessages();
  useAddressOfSearch();
  const title = useBlocState(SearchBloc, titleOf);
  usePageTitle(title);

  return (
    <View style={styles.page}>
      <UnseenHeading text={title} />
      <ZAppBar
        title={<SearchPageSearchBar />}
        hasBackButton={false}
        isTitleCentred={false}
        backgroundColor={zarnelColorsPalette.white}
        statusBarIcons="dark"
        actions={
          webUrl && (
            <IconButton
              icon={icons.share}
              label={t("share")}
              size={20}
              color={primary.main}
              onPress={() => shareLink(webUrl)}
            />
          )
        }
      />
      <FloatingNavigationMenu hasConversations bundle={useBundleOfSeller()} />
      <SearchResults />
    </View>
  );
}

/** What was gathered of the seller whose listings are searched. */
function useBundleOfSeller() {
  const bundles = useBloc(BundleManagerCubit);
  const sellerId = useBlocState(SearchBloc, (state) => state.sellerWithBundles?.id);
  const itemCount = useBlocState(bundles, (state) =>
    state.getSellersBundleItemsCount(sellerId ?? ""),
  );
  useEffect(() => {
    if (sellerId) bundles.setSellerId(sellerId);
  }, [bundles, sellerId]);
  return sellerId ? { sellerId, itemCount } : undefined;
}

const titleOf = ({ keyword, searchWithSeller, seller, getSelectedCategory }: SearchState) =>
  keyword || (searchWithSeller && seller?.name) || getSelectedCategory?.label || t("search");

function useMessages() {
  const close = useClosePage();
  useBlocListener(SearchBloc, (previous, { error, message, isInaccessible, seller }) => {
    if (isInaccessible && !seller) ZarnelSnackbar.error(t("Cannot access this saved search"));
    else if (error && error !== previous.error) tellFailure(error);
    else if (message) ZarnelSnackbar.success(t(message));
    if (isInaccessible) close();
  });
}

/** A search that is opened again by its address is the one that was last seen there. */
function useAddressOfSearch() {
  const setAddress = useFollowingAddress();
  useBlocListener(SearchBloc, (previous, { isLoading, searchResult, searchWithSeller, seller }) => {
    const { requestParams: params } = searchResult;
    if (isLoading || !params || params === previous.searchResult.requestParams) return;
    setAddress({ params, seller: searchWithSeller ? seller : undefined });
  });
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.background },
});
