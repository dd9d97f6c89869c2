import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { UserCard } from "@/app/people/user_card";
import { push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Reviews } from "@/core/data/models/reviews";
import type { User } from "@/core/data/models/user";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { lookupPlural } from "@/packages/localization/localization";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { Divider } from "@/packages/zarnel_ui/divider";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { icons } from "@/packages/zarnel_ui/icons";
import { PaginatedList } from "@/packages/zarnel_ui/lists/paginated_list";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ReviewOptionGroupSection, UserRatingOverview } from "./overview";
import { TransactionReview } from "./transaction_review";
import {
  FetchInitialUserReviewsEvent,
  FetchNextUserReviewsEvent,
  UserReviewsBloc,
} from "./user_reviews_bloc";

export function UserReviewsPage({ sellerId }: { sellerId: string }) {
  return (
    <Provide all={[provide(UserReviewsBloc, () => new UserReviewsBloc(sellerId))]}>
      <View style={styles.page}>
        <ZAppBar title={t("reviews_title")} />
        <Content sellerId={sellerId} />
      </View>
    </Provide>
  );
}

function Content({ sellerId }: { sellerId: string }) {
  const bloc = useBloc(UserReviewsBloc);
  const { overview, reviewsData, hasReachedMax, error } = useBlocState(bloc);
  const isOwnPage = useBlocState(AuthenticationBloc, ({ user }) => user?.id === sellerId);
  useBlocListener(bloc, (previous, next) => {
    // Before there is anything to read, the page itself says what went wrong.
    if (next.overview && next.error && next.error !== previous.error) {
      tellFailure(next.error);
    }
  });
  if (!overview) {
    if (!error) return <CentredSpinner />;
    return (
      <RetryBlock
        message={error.failure.getError}
        onRetry={() => bloc.add(new FetchInitialUserReviewsEvent())}
      />
    );
  }
  const { user, ratingGroups } = overview;
  const given = Object.values(ratingGroups).reduce((sum, each) => sum + each, 0);
  const count = user?.reviews?.count ?? given;
  return (
    <ScrollPage>
      {user && <Header user={user} />}
      {count > 0 ? (
        <>
          <Overview reviews={overview} average={user?.reviews?.rating ?? ""} count={count} />
          <PaginatedList
            items={reviewsData}
            keyOf={({ id }) => id}
            renderItem={({ review }) => <TransactionReview review={review} />}
            separator={<Divider />}
            hasReachedMax={hasReachedMax}
            hasError={error !== undefined}
            onLoadMore={() => bloc.add(new FetchNextUserReviewsEvent())}
          />
        </>
      ) : (
        <View style={styles.empty}>{isOwnPage ? <MyEmptyReviews /> : <UsersEmptyReviews />}</View>
      )}
    </ScrollPage>
  );
}

function Header({ user }: { user: User }) {
  const readMore = () => openArticle(Links.reviews);
  return (
    <>
      <View style={styles.section}>
        <View style={styles.person}>
          <UserCard user={user} place={user.placeLabel} isAboveReviews />
        </View>
        <ZText>
          {t("through_gt_users_can_mutually_review.description")}{" "}
          <LinkTextSpan text={t("through_gt_users_can_mutually_review.link")} onTap={readMore} />
        </ZText>
      </View>
      <Divider />
    </>
  );
}

interface OverviewProps {
  reviews: Reviews;
  average: string;
  count: number;
}

function Overview({ reviews, average, count }: OverviewProps) {
  const { ratingGroups, reviewOptionGroups } = reviews;
  return (
    <>
      <UserRatingOverview average={average} count={count} ratingGroups={ratingGroups} />
      <Divider />
      <ReviewOptionGroupSection
        isPositive
        title={t("good_points")}
        subtitle={t("good_points_subtitle")}
        groups={reviewOptionGroups}
      />
      <ReviewOptionGroupSection
        isPositive={false}
        title={t("improvement_points")}
        subtitle={t("improvement_points_subtitle")}
        groups={reviewOptionGroups}
      />
      {reviewOptionGroups.length > 0 && <Divider />}
      <ZText role="heading" aria-level={2} type="titleSmall" style={styles.count}>
        {lookupPlural("reviews", count)}
      </ZText>
    </>
  );
}

const MyEmptyReviews = () => (
  <>
    <ZPicture path="assets/images/rating.svg" width={160} />
    <ZText style={styles.centred}>{t("owner_no_reviews_yet")}</ZText>
    <PrimaryButton.filled
      label={t("sell_something")}
      icon={icons.sell}
      onPress={() => push("/sell")}
    />
  </>
);

const UsersEmptyReviews = () => <ZText style={styles.centred}>{t("user_no_reviews_yet")}</ZText>;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  section: { gap: 16, padding: 16 },
  person: { alignSelf: "center", maxWidth: "100%" },
  empty: { alignItems: "center", gap: 16, padding: 32 },
  centred: { textAlign: "center" },
  count: { padding: 16, textAlign: "center" },
});
