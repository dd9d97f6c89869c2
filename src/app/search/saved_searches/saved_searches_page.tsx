import { useLayoutEffect } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { FloatingNavigationMenu } from "@/app/menu/navigation_menu/floating_navigation_menu";
import { RoomForMenu } from "@/app/menu/navigation_menu/room_for_menu";
import { AppRouter } from "@/app/routing/app_router";
import type { SearchItem } from "@/core/data/models/saved_search";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { Divider } from "@/packages/zarnel_ui/divider";
import { RetryPage } from "@/packages/zarnel_ui/feedback/retry_page";
import { icons } from "@/packages/zarnel_ui/icons";
import { PaginatedList } from "@/packages/zarnel_ui/lists/paginated_list";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { SavedSearchTile } from "./saved_search_tile";
import { SavedSearchesBloc } from "./saved_searches_bloc";
import { GetSavedSearches, RefreshSavedSearches } from "./saved_searches_event";
import { SavedSearchesLoaded } from "./saved_searches_state";

export function SavedSearchesPage() {
  const bloc = useBloc(SavedSearchesBloc);
  // The page is first seen once the searches are on their way.
  useLayoutEffect(() => bloc.add(new RefreshSavedSearches()), [bloc]);
  useBlocListener(SavedSearchesBloc, (_, next) => {
    if (!(next instanceof SavedSearchesLoaded)) return;
    if (next.error) tellFailure(next.error);
    if (next.message) ZarnelSnackbar.success(t(next.message), { durationInMs: 2000 });
  });
  return (
    <View style={styles.page}>
      <ZAppBar title={t("saved_searches")} />
      <View style={styles.page}>
        <FloatingNavigationMenu />
        <SavedSearches />
      </View>
    </View>
  );
}

function SavedSearches() {
  const bloc = useBloc(SavedSearchesBloc);
  const state = useBlocState(SavedSearchesBloc);
  if (!(state instanceof SavedSearchesLoaded)) return <CentredSpinner />;
  const { searchedItems, hasReachedMax, hasPageFailed } = state;
  const refresh = () => bloc.add(new RefreshSavedSearches());
  if (searchedItems.length > 0) {
    return (
      <ScrollPage onRefresh={async () => refresh()}>
        <PaginatedList
          items={searchedItems}
          keyOf={({ id = "" }) => id}
          renderItem={drawSearch}
          separator={<Divider />}
          hasReachedMax={hasReachedMax}
          hasError={hasPageFailed}
          onLoadMore={() => bloc.add(new GetSavedSearches())}
        />
        <RoomForMenu />
      </ScrollPage>
    );
  }
  if (hasPageFailed) {
    return <RetryPage message="unexpected_error_occured" onRetry={refresh} />;
  }
  return hasReachedMax ? <EmptySavedSearches /> : <CentredSpinner />;
}

const drawSearch = (search: SearchItem) => <SavedSearchTile search={search} />;

function EmptySavedSearches() {
  return (
    <ScrollView contentContainerStyle={styles.empty}>
      <ZPicture path="assets/images/empty_saved_search.svg" width="60%" />
      <ZText role="heading" aria-level={2} type="titleMedium" style={styles.title}>
        {t("notify_about_searches")}
      </ZText>
      <ZText style={styles.text}>{t("no_saved_searches")}</ZText>
      <PrimaryButton.filled
        label={t("explore")}
        icon={icons.explore}
        onPress={() => AppRouter.goToSearchPage()}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  empty: { alignItems: "center", paddingTop: 64, paddingHorizontal: 16, paddingBottom: 88 },
  title: { marginTop: 32, textAlign: "center", color: colors.darkBlue },
  text: { marginTop: 16, marginBottom: 24, textAlign: "center" },
});
