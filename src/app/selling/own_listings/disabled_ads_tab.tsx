import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { SimpleCardListing } from "@/app/listings/simple_card_listing";
import { RoomForMenu } from "@/app/menu/navigation_menu/room_for_menu";
import { UserCircleAvatar } from "@/app/people/user_circle_avatar";
import { push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Listing } from "@/core/data/models/listing";
import { type DisabledAdsTypes, disabledAdsTypes } from "@/core/data/models/listing_status";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { NoResultsContainer } from "@/packages/zarnel_ui/feedback/no_results_container";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { hasLargeTexts, useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { Strip } from "@/packages/zarnel_ui/scrolling/strip";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { shadow } from "@/packages/zarnel_ui/tokens/material";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { DisabledAdsManagerBloc, GetDisabledAds } from "./disabled_ads_manager_bloc";
import { ItemCountDivider } from "./item_count_divider";
import { GetAllAds, ManageAdsBloc } from "./manage_ads_bloc";

export function DisabledAdsTab() {
  const bloc = useBloc(DisabledAdsManagerBloc);
  const manageAds = useBloc(ManageAdsBloc);
  const { ads, isLoading, error, userHasNoDisabledAds } = useBlocState(DisabledAdsManagerBloc);
  useBlocListener(DisabledAdsManagerBloc, (previous, next) => {
    if (next.error && next.error !== previous.error) tellFailure(next.error);
  });

  if (isLoading) return <CentredSpinner />;
  if (error || userHasNoDisabledAds) {
    return (
      <View style={styles.centre}>
        {error ? (
          <RetryBlock message={error.message} onRetry={() => bloc.add(new GetDisabledAds())} />
        ) : (
          <NoResultsContainer text={t("no_disabled_ads")} />
        )}
      </View>
    );
  }
  return (
    <ScrollPage onRefresh={async () => manageAds.add(new GetAllAds())}>
      {disabledAdsTypes.map(
        (kind) => ads[kind].length > 0 && <Section key={kind} kind={kind} listings={ads[kind]} />,
      )}
      <RoomForMenu hasConversations />
    </ScrollPage>
  );
}

const texts = {
  paused: { title: "paused", notice: "require_edit" },
  pending: { title: "pending", notice: "submitted_for_check" },
  hidden: { title: "hidden_plural", notice: "disabled_temporarily_can_enable" },
  frozen: { title: "frozen_ads", notice: "your_ad_is_frozen" },
} as const;

const mostShown = 12;

function Section({ kind, listings }: { kind: DisabledAdsTypes; listings: readonly Listing[] }) {
  const { width } = useScreenSize();
  const card = { width: (hasLargeTexts() ? 0.5 : 0.4) * width, height: 0.6 * width };
  const { title, notice } = texts[kind];
  return (
    <View>
      <ItemCountDivider title={t(title)} count={listings.length} />
      <ZText style={styles.notice}>{`${t("ads_that")} ${t(notice)}`}</ZText>
      <Strip contentContainerStyle={styles.cards}>
        {listings.slice(0, mostShown).map((listing) => (
          <View key={listing.id} style={card}>
            <SimpleCardListing listing={listing} hasLikeButton={false} />
          </View>
        ))}
        {listings.length > mostShown && (
          <View style={card}>
            <SeeMoreAdsCard kind={kind} count={listings.length} />
          </View>
        )}
      </Strip>
    </View>
  );
}

function SeeMoreAdsCard({ kind, count }: { kind: DisabledAdsTypes; count: number }) {
  const user = useBlocState(AuthenticationBloc, (state) => state.user);
  return (
    <Tappable
      role="link"
      onPress={() => push("/disabled_ads_page", { status: kind })}
      style={styles.seeMore}
    >
      <UserCircleAvatar
        avatar={user?.avatar}
        radius={30}
        isSuperSeller={user?.superSeller ?? false}
      />
      <ZText style={styles.seeMoreText}>{t("see_more_ads", { args: [count, kind] })}</ZText>
    </Tappable>
  );
}

const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: "center", justifyContent: "center" },
  notice: { marginTop: 12, marginHorizontal: 16 },
  cards: { paddingHorizontal: 10, paddingVertical: 6 },
  seeMore: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: 12,
    margin: 6,
    padding: 8,
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 4,
    backgroundColor: colors.white,
    ...shadow(1),
  },
  seeMoreText: { textAlign: "center" },
});
