import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { BoostableListing } from "@/app/listings/boostable_listing";
import { PaginatedGridview } from "@/app/listings/paginated_gridview";
import { RoomForMenu } from "@/app/menu/navigation_menu/room_for_menu";
import type { Listing } from "@/core/data/models/listing";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { NoResultsContainer } from "@/packages/zarnel_ui/feedback/no_results_container";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { ActiveAdsBloc, GetActiveAds, GetNextActiveAdsPage } from "./active_ads_bloc";
import { ItemCountDivider } from "./item_count_divider";
import { GetAllAds, ManageAdsBloc } from "./manage_ads_bloc";
import { NoActiveAds } from "./no_active_ads";

export function ActiveAdsTab() {
  const bloc = useBloc(ActiveAdsBloc);
  const manageAds = useBloc(ManageAdsBloc);
  const { userAds, isLoading, error, keyword, count, areAdsReIndexing, hasReachedMax } =
    useBlocState(ActiveAdsBloc);
  useBlocListener(ActiveAdsBloc, (previous, next) => {
    if (next.error && next.error !== previous.error) tellFailure(next.error);
  });

  if (userAds.length === 0) {
    if (isLoading) return <CentredSpinner />;
    return (
      <View style={styles.centre}>
        {error ? (
          <RetryBlock message={error.message} onRetry={() => bloc.add(new GetActiveAds())} />
        ) : keyword === undefined ? (
          <NoActiveAds />
        ) : (
          <NoResultsContainer text={t("no_ads_match_your_search")} />
        )}
      </View>
    );
  }
  return (
    <>
      <ItemCountDivider title={t("active")} count={count} />
      {areAdsReIndexing && (
        <ZarnelCard.warning text={t("ad_status_changed.info_message")} style={styles.notice} />
      )}
      <PaginatedGridview
        listings={userAds}
        flavor="boostable"
        renderCard={renderCard}
        isLoading={isLoading}
        hasError={error !== undefined}
        hasReachedMax={hasReachedMax}
        onLoadMore={() => bloc.add(new GetNextActiveAdsPage())}
        onRefresh={async () => manageAds.add(new GetAllAds(keyword))}
      >
        <RoomForMenu hasConversations />
      </PaginatedGridview>
    </>
  );
}

const renderCard = (listing: Listing) => <BoostableListing listing={listing} />;

const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: "center", justifyContent: "center" },
  notice: { margin: 12 },
});
