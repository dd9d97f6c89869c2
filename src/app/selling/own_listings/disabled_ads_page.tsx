import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { PaginatedGridview } from "@/app/listings/paginated_gridview";
import { SimpleCardListing } from "@/app/listings/simple_card_listing";
import { useRouteObserver } from "@/app/routing/use_page";
import type { Listing } from "@/core/data/models/listing";
import type { DisabledAdsTypes } from "@/core/data/models/listing_status";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { NoResultsContainer } from "@/packages/zarnel_ui/feedback/no_results_container";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import {
  CatchUpWithDisabledAds,
  DisabledAdsBloc,
  FetchNextDisabledAds,
  FetcInitialDisabledAds,
  RefetchInitialDisabledAds,
} from "./disabled_ads_bloc";

export function DisabledAdsPage({ status }: { status?: DisabledAdsTypes }) {
  const kind = status && t(`${status}_ads`);
  usePageTitle(t("disabled_ads"));
  return (
    <Provide all={[provide(DisabledAdsBloc, () => new DisabledAdsBloc(status))]}>
      <View style={styles.page}>
        <ZAppBar
          title={
            <>
              <ZText role="heading" aria-level={1} style={[theme.title, styles.title]}>
                {t("disabled_ads")}
              </ZText>
              {kind && <ZText style={styles.kind}>{kind}</ZText>}
            </>
          }
        />
        <Listings
          nothing={
            kind ? t("no_disabled_ads_of_this_type", { args: [kind] }) : t("no_disabled_ads")
          }
        />
      </View>
    </Provide>
  );
}

function Listings({ nothing }: { nothing: string }) {
  const bloc = useBloc(DisabledAdsBloc);
  const { disabledAds, isLoading, error, hasReachedMax } = useBlocState(DisabledAdsBloc);
  useRouteObserver({ didPopNext: () => bloc.add(new CatchUpWithDisabledAds()) });
  if (disabledAds.length > 0) {
    return (
      <PaginatedGridview
        listings={disabledAds}
        renderCard={renderCard}
        isLoading={isLoading}
        hasError={error !== undefined}
        hasReachedMax={hasReachedMax}
        onLoadMore={() => bloc.add(new FetchNextDisabledAds())}
        onRefresh={async () => bloc.add(new RefetchInitialDisabledAds())}
      />
    );
  }
  if (isLoading) return <CentredSpinner />;
  return (
    <View style={styles.centre}>
      {error ? (
        <RetryBlock
          message={error.message}
          onRetry={() => bloc.add(new FetcInitialDisabledAds())}
        />
      ) : (
        <NoResultsContainer text={nothing} />
      )}
    </View>
  );
}

const renderCard = (listing: Listing) => (
  <SimpleCardListing listing={listing} hasLikeButton={false} />
);

const theme = zThemeData.appBarTheme;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  title: { textAlign: "center" },
  kind: { textAlign: "center", color: colors.white },
  centre: { flex: 1, alignItems: "center", justifyContent: "center" },
});
