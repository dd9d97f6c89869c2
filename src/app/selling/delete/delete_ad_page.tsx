import { useEffect, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { closePages, type StackedPage } from "@/app/routing/app_router";
import { StaysOpen } from "@/app/routing/stays_open";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshIndicators } from "@/app/session/authentication_event";
import { Analytics } from "@/core/analytics/analytics";
import type { DeleteOption } from "@/core/data/models/own_listings";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { ZCheckboxListTile } from "@/packages/zarnel_ui/inputs/checkbox_tiles";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { ZRatingBar } from "@/packages/zarnel_ui/inputs/z_rating_bar";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { StepHeading } from "@/packages/zarnel_ui/stepper/step_heading";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { isReviewAvailable, requestReview } from "@/platform/store_review";
import {
  AdDeleted,
  ConfirmDelete,
  DeleteAdBloc,
  DeleteAdLoaded,
  DeleteFail,
  GetRemovalForm,
} from "./delete_ad_bloc";

export function DeleteAdPage({ adId }: { adId: string }) {
  return (
    <Provide all={[provide(DeleteAdBloc, () => new DeleteAdBloc(adId))]}>
      <View style={styles.page}>
        <ZAppBar title={t("delete_ad")} />
        <Content />
      </View>
    </Provide>
  );
}

function Content() {
  const bloc = useBloc(DeleteAdBloc);
  const state = useBlocState(DeleteAdBloc);
  const [rating, setRating] = useState(0);
  const canReview = useCanReview();
  const session = useBloc(AuthenticationBloc);
  useBlocListener(DeleteAdBloc, (_, next) => {
    const error = errorOf(next);
    if (error) tellFailure(error);
    if (!(next instanceof AdDeleted)) return;
    session.add(new RefreshIndicators());
    if (rating >= 4 && canReview) {
      requestReview().catch(() => {});
      Analytics.logRateApp();
    }
    ZarnelSnackbar.success(t("ad_deleted"));
    closePages(untilHere);
  });

  if (state instanceof DeleteAdLoaded) {
    return <Feedback {...state} rating={rating} onRated={setRating} />;
  }
  if (state instanceof DeleteFail) {
    return (
      <RetryBlock message={state.error.message} onRetry={() => bloc.add(new GetRemovalForm())} />
    );
  }
  return <CentredSpinner />;
}

/** Gives all pages above home that may show the listing. What was opened above this page meanwhile stays. */
const untilHere = (open: readonly StackedPage[]) =>
  open.slice(1, open.findLastIndex(({ name }) => name === "/delete") + 1);

const errorOf = (state: object) =>
  state instanceof DeleteAdLoaded || state instanceof DeleteFail ? state.error : undefined;

/** Whether the store would ask for a review over the app. */
function useCanReview(): boolean {
  const [canReview, setCanReview] = useState(false);
  useEffect(() => {
    isReviewAvailable().then(setCanReview, () => {});
  }, []);
  return canReview;
}

interface FeedbackProps {
  options: readonly DeleteOption[];
  isDeleting: boolean;
  rating: number;
  onRated: (rating: number) => void;
}

/** Nothing here has to be filled in. */
function Feedback({ options, isDeleting, rating, onRated }: FeedbackProps) {
  const bloc = useBloc(DeleteAdBloc);
  const [reason, setReason] = useState<string>();
  const [suggestions, setSuggestions] = useState("");
  const [wantsReply, setWantsReply] = useState(false);
  const confirm = () => bloc.add(new ConfirmDelete({ reason, rating, suggestions, wantsReply }));
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
      {isDeleting && <StaysOpen />}
      <ZarnelCard.info text={t("does_your_ad_need_changes")} />
      <RadioGroup label={t("reason")}>
        <StepHeading text={t("reason")} />
        {options.map(({ key, label }) => (
          <RadioButton
            key={key}
            value={key}
            groupValue={reason}
            onChanged={setReason}
            label={<ZText type="titleSmall">{label}</ZText>}
          />
        ))}
      </RadioGroup>
      <View style={styles.section}>
        <StepHeading text={t("rate_your_experience")} />
        <ZRatingBar.large rating={rating} onRatingUpdate={onRated} />
      </View>
      <View style={styles.section}>
        <StepHeading text={t("suggestions_for_improvement")} />
        <CustomTextFormField
          label={t("suggestions_for_improvement")}
          value={suggestions}
          onChange={setSuggestions}
          minLines={4}
          maxLines={6}
          textCapitalization="sentences"
        />
        {suggestions !== "" && (
          <ZCheckboxListTile
            value={wantsReply}
            onChanged={setWantsReply}
            contentPadding={styles.reply}
            title={<ZText type="titleSmall">{t("request_reply")}</ZText>}
          />
        )}
      </View>
      <ZarnelActionButton label={t("delete_ad")} isLoading={isDeleting} onPress={confirm} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { gap: 20, padding: 20 },
  section: { gap: 8 },
  reply: { paddingHorizontal: 0 },
});
