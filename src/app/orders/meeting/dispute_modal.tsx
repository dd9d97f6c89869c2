/*
 * Lets either side dispute a meeting while the safety period lasts: a deadline notice with a
 * button, and the sheet it opens for the explanation. Opening the sheet creates a cubit tied to
 * the page's order, and the form inside reads that cubit, writes the typed text to it and submits
 * through it. The form listens for the outcome, closing the sheet on success and leaving it open
 * on failure.
 */
import { tell } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ManualActionButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { useCloseOverlay, useKeptOpen } from "@/packages/zarnel_ui/overlays/close_overlay";
import { OrderBloc } from "../order_bloc";
import { OrderSheet, showOrderSheet } from "../order_sheet";
import { MIPDisputePeriod } from "../timeline/deadlines";
import type { StepPartProps } from "../timeline/step_look";
import { DisputeMeetInPersonCubit } from "./dispute_meet_in_person_cubit";

/** For a while after a meeting, either of the two can say that something is wrong. */
export const SafetyPeriodActions = ({ order }: StepPartProps) => (
  <>
    {order.expiresAt && (
      <MIPDisputePeriod text={t("order_mip_safety_period_warning")} endsAt={order.expiresAt} />
    )}
    <ManualActionButton
      label={t("dispute_transaction")}
      onPress={() =>
        showOrderSheet(() => <DisputeModal isFuturePaymentRelease={order.isFuturePaymentRelease} />)
      }
    />
  </>
);

interface DisputeModalProps {
  /** Set where the money would go to the seller if nobody said anything. */
  isFuturePaymentRelease: boolean;
}

/**
 * Split from Dispute because a component can't read a bloc that it provides itself: the form has
 * to sit below Provide.
 */
function DisputeModal(props: DisputeModalProps) {
  const create = provide(
    DisputeMeetInPersonCubit,
    (read) => new DisputeMeetInPersonCubit(read(OrderBloc)),
  );
  return (
    <Provide all={[create]}>
      <Dispute {...props} />
    </Provide>
  );
}

/**
 * The flag only chooses the warning text, between money released later and money given back. The
 * request is the same in both cases.
 */
function Dispute({ isFuturePaymentRelease }: DisputeModalProps) {
  const cubit = useBloc(DisputeMeetInPersonCubit);
  const { rejectExplanation, isSubmitting, canSubmit } = useBlocState(cubit);
  const close = useCloseOverlay();
  // Holds the sheet open while the request runs, so that the listener below is still there for its
  // outcome.
  useKeptOpen(isSubmitting);
  // A failure is reported and the sheet stays, with the text still in the cubit for another try.
  // On success the sheet is closed first and the message shown after it, so the message isn't left
  // over a finished form.
  useBlocListener(cubit, (_, { error, rejectionSubmitted }) => {
    if (error) tellFailure(error);
    if (!rejectionSubmitted) return;
    close();
    tell(t("order_mip_dispute_success_title"), t("order_mip_dispute_success_body"));
  });
  return (
    <OrderSheet
      title={t("dispute_transaction")}
      bottom={
        <ZarnelActionButton
          isSmall
          label={t("submit")}
          isDisabled={!canSubmit}
          isLoading={isSubmitting}
          onPress={cubit.submitRejection}
        />
      }
    >
      <ZarnelCard.warning
        text={
          isFuturePaymentRelease
            ? t("order_mip_dispute_submission_explanation.future_release")
            : t("order_mip_dispute_submission_explanation.money_back")
        }
      />
      <CustomTextFormField
        caption={t("order_mip_describe_why_dispute")}
        value={rejectExplanation}
        onChange={(text) => cubit.updateRejectExplanation(text)}
        minLines={5}
        maxLines={20}
        textCapitalization="sentences"
      />
    </OrderSheet>
  );
}
