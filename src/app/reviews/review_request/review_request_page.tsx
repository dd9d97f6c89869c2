import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { UserCard } from "@/app/people/user_card";
import { push } from "@/app/routing/app_router";
import { StaysOpen } from "@/app/routing/stays_open";
import type { OrderLite } from "@/core/data/models/order_lite";
import type { ReviewRequest } from "@/core/data/models/review_request";
import type { User } from "@/core/data/models/user";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { underlined } from "@/packages/zarnel_ui/buttons/text_links";
import { Divider } from "@/packages/zarnel_ui/divider";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { AboveSnackbar } from "@/packages/zarnel_ui/overlays/above_snackbar";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { scaledLines } from "@/packages/zarnel_ui/screen_size";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { TransactionReviewRequestFormCubit } from "./review_request_form_cubit";
import { UserReviewForm } from "./user_review_form";
import { ExpectedReview, WrittenReview } from "./written_review";

export function ReviewRequestPage({ reviewRequestId }: { reviewRequestId: string }) {
  const create = provide(
    TransactionReviewRequestFormCubit,
    () => new TransactionReviewRequestFormCubit(reviewRequestId),
  );
  return (
    <Provide all={[create]}>
      <View style={styles.page}>
        <ZAppBar title={t("review_title")} />
        <ReviewRequestView />
      </View>
    </Provide>
  );
}

function ReviewRequestView() {
  const cubit = useBloc(TransactionReviewRequestFormCubit);
  const state = useBlocState(cubit);
  const { reviewRequest: request, loadFailure, isSubmitting, canSubmitReview, isOutdated } = state;
  useBlocListener(cubit, (previous, { error, isSubmitted }) => {
    if (error) tellFailure(error);
    if (isSubmitted && !previous.isSubmitted) ZarnelSnackbar.success(t("review_success"));
  });
  if (!request || isOutdated) {
    if (!loadFailure) return <CentredSpinner />;
    return <RetryBlock message={loadFailure.getError} onRetry={() => void cubit.retry()} />;
  }
  const { subject, otherUser, isPending, currentUserReview } = request;
  return (
    <>
      {isSubmitting && <StaysOpen />}
      <ScrollPage>
        {subject.order && <TransactionCard order={subject.order} />}
        <UserReviewCard user={otherUser} />
        <BothReviews request={request} />
      </ScrollPage>
      {isPending && !currentUserReview && (
        <AboveSnackbar style={styles.action}>
          <PrimaryButton.filled
            isFullWidth
            label={t("review_now")}
            isDisabled={!canSubmitReview || isSubmitting}
            onPress={() => void cubit.submitReviewRequestForm()}
          />
        </AboveSnackbar>
      )}
    </>
  );
}

function BothReviews({ request }: { request: ReviewRequest }) {
  const { isPending, otherUser, currentUserReview: own, otherUserReview: others } = request;
  const args = [otherUser.name];
  if (isPending && !own) return <UserReviewForm otherUserName={otherUser.name} />;
  const missing = isPending ? t("review_from_other_user_pending") : t("review_expired");
  return (
    <>
      {own ? (
        <WrittenReview title={t("your_review", { args })} review={own} />
      ) : (
        <ExpectedReview title={t("your_review", { args })} text={missing} />
      )}
      <Divider />
      {others && !isPending ? (
        <WrittenReview title={t("review_from", { args })} review={others} />
      ) : (
        <ExpectedReview title={t("review_from", { args })} text={missing} />
      )}
    </>
  );
}

function TransactionCard({ order: { id, itemBundle } }: { order: OrderLite }) {
  return (
    <>
      <Tappable role="link" onPress={() => push("/order", { orderId: id })} style={styles.row}>
        <NetworkPicture url={itemBundle.image} style={styles.picture} />
        <View style={styles.texts}>
          <ZText type="titleSmall" numberOfLines={scaledLines(1)}>
            {itemBundle.title}
          </ZText>
          <ZText type="bodySmall" style={styles.link}>
            {t("see_transaction")}
          </ZText>
        </View>
      </Tappable>
      <Divider />
    </>
  );
}

function UserReviewCard({ user }: { user: User }) {
  return (
    <>
      <View style={styles.person}>
        <UserCard user={user} isCompact />
      </View>
      <Divider />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 72,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  person: { justifyContent: "center", minHeight: 72, paddingHorizontal: 16, paddingVertical: 12 },
  picture: { width: 44, height: 44, borderRadius: 4 },
  texts: { flex: 1, gap: 2 },
  link: { ...underlined, color: colors.link },
  action: { padding: 16, backgroundColor: colors.white },
});
