import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { AuthenticationState } from "@/app/session/authentication_state";
import type { TimelineData } from "@/core/data/models/timeline";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { RetryOnErrorListings } from "@/packages/zarnel_ui/feedback/retry_on_error_listings";
import { List } from "@/packages/zarnel_ui/lists/list";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import {
  isSomeScreensBeforeEnd,
  useNearEnd,
  useOnRefresh,
} from "@/packages/zarnel_ui/scrolling/scroll";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { linearGradients } from "@/packages/zarnel_ui/tokens/gradients";
import { ZText } from "@/packages/zarnel_ui/z_text";
import {
  InitialSellersUpdatesFetched,
  NextPageSellersUpdatesFetched,
  TimelineBloc,
} from "./timeline_bloc";
import { TimelineCardTile } from "./timeline_card_tile";

export function TimelineTabView() {
  return (
    <Provide all={[provide(TimelineBloc, createTimeline)]}>
      <TimelineList />
    </Provide>
  );
}

function createTimeline(): TimelineBloc {
  const timeline = new TimelineBloc();
  timeline.add(new InitialSellersUpdatesFetched());
  return timeline;
}

const isFollowingNobody = ({ user }: AuthenticationState) => !user?.stats?.followeeCount;

function TimelineList() {
  const bloc = useBloc(TimelineBloc);
  const state = useBlocState(TimelineBloc);
  const hasBanner = useBlocState(AuthenticationBloc, isFollowingNobody);
  const { status, sellerUpdates = [], error, hasReachedMax, isFetchingData } = state;
  const hasNextFailed = status === "success" && error !== undefined && !isFetchingData;

  const reload = () => bloc.add(new InitialSellersUpdatesFetched());
  const goOn = () => bloc.add(new NextPageSellersUpdatesFetched(hasReachedMax));
  const canGoOn = status === "success" && !hasReachedMax && !isFetchingData && !error;
  useNearEnd(canGoOn ? goOn : undefined, isSomeScreensBeforeEnd);
  useOnRefresh(async () => reload());
  useBlocListener(TimelineBloc, (previous, { error, followError }) => {
    if (error && error !== previous.error) ZarnelSnackbar.error(t(error.message));
    if (followError) ZarnelSnackbar.error(t(followError.message));
  });

  if (status === "failure") {
    return <RetryOnErrorListings message={error?.message ?? ""} onRetry={reload} />;
  }
  if (status === "initial") return <Spinner style={styles.spinner} />;
  if (state.hasNoData) return <ZText style={styles.nothing}>No Data.</ZText>;
  return (
    <View style={styles.timeline}>
      {hasBanner && <TimelineBanner />}
      <List items={sellerUpdates} keyOf={({ id }) => id} renderItem={drawCard} />
      {isFetchingData && <Spinner style={styles.spinner} />}
      {hasNextFailed && <RetryOnErrorListings message={error.message} onRetry={goOn} />}
      {state.shouldInspireMe && !hasNextFailed && <InspireMeButton onTap={goOn} />}
    </View>
  );
}

const drawCard = (data: TimelineData) => <TimelineCardTile data={data} />;

function TimelineBanner() {
  return (
    <View style={[styles.banner, linearGradients.orangePink]}>
      <ZText type="titleMedium" style={styles.bannerTitle}>
        {t("timeline_tab.banner.title")}
      </ZText>
      <ZText>{t("timeline_tab.banner.body")}</ZText>
    </View>
  );
}

function InspireMeButton({ onTap }: { onTap: () => void }) {
  return (
    <View style={styles.inspireMe}>
      <PrimaryButton.filled isPadded label={t("timeline_tab.cta")} onPress={onTap} />
    </View>
  );
}

const styles = StyleSheet.create({
  timeline: { paddingTop: 12 },
  spinner: { margin: 24 },
  nothing: { marginTop: 48, textAlign: "center" },
  banner: { gap: 4, marginHorizontal: 12, marginBottom: 12, padding: 16, borderRadius: 4 },
  bannerTitle: { fontWeight: "700", color: colors.darkBlue },
  inspireMe: { alignItems: "center", paddingVertical: 16 },
});
