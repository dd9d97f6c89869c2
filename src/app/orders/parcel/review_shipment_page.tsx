import { StyleSheet } from "react-native";
import { tell } from "@/app/common/dialogs";
import { Links, openArticle } from "@/app/common/help_articles";
import { t, tHtml } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import type { Order } from "@/core/data/models/order";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import {
  ActionButton,
  InfoButton,
  ManualActionButton,
} from "@/packages/zarnel_ui/buttons/action_buttons";
import { ButtonRow } from "@/packages/zarnel_ui/buttons/button_row";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { ZarnelCheckboxTile } from "@/packages/zarnel_ui/inputs/checkbox_tiles";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { MovingView } from "@/packages/zarnel_ui/motion/moving_view";
import { fromTheLeft, fromTheRight } from "@/packages/zarnel_ui/motion/slides";
import { useCloseOverlay, useKeptOpen } from "@/packages/zarnel_ui/overlays/close_overlay";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { isReviewAvailable, requestReview } from "@/platform/store_review";
import { OrderBloc } from "../order_bloc";
import { OrderSheet, showOrderSheet } from "../order_sheet";
import { ReviewShipmentCubit } from "./review_shipment_cubit";

interface ReviewShipmentPageProps {
  order: Order;
  /** Set when the seller has the thing back; otherwise the buyer has got it. */
  isReturn: boolean;
}

export function ReviewShipmentPage({ order, isReturn }: ReviewShipmentPageProps) {
  const create = provide(
    ReviewShipmentCubit,
    (read) => new ReviewShipmentCubit(read(OrderBloc), isReturn),
  );
  return (
    <Provide all={[create]}>
      <ReviewShipment order={order} isReturn={isReturn} />
    </Provide>
  );
}

ReviewShipmentPage.show = (order: Order, isReturn: boolean) =>
  showOrderSheet(() => <ReviewShipmentPage order={order} isReturn={isReturn} />);

function ReviewShipment({ order, isReturn }: ReviewShipmentPageProps) {
  const { step, isSubmitting } = useBlocState(ReviewShipmentCubit);
  const close = useCloseOverlay();
  useKeptOpen(isSubmitting);
  useBlocListener(ReviewShipmentCubit, (_, next) => {
    if (next.error) tellFailure(next.error);
    if (next.approvalSubmitted) {
      const thanks = isReturn
        ? t("return_approved_seller_explanation", { args: [order.seller.name] })
        : t("shipment_approved_success_explanation", { args: [order.seller.name] });
      ZarnelSnackbar.success(thanks, { durationInMs: 10_000 });
      close();
    }
    if (next.rejectionSubmitted) {
      close();
      tellOfRejection(isReturn);
    }
  });
  const isFirst = step === "review_step_first";
  const Step = isFirst ? ReviewParcelInfoStep : RejectShipmentStep;
  return (
    <MovingView key={step} motion={isFirst ? fromTheLeft : fromTheRight} style={styles.step}>
      <Step order={order} isReturn={isReturn} />
    </MovingView>
  );
}

const tellOfRejection = (isReturn: boolean) =>
  isReturn
    ? tell(t("order_transaction_disputed"), t("return_shipment_rejection_success_explanation"))
    : tell(t("refund_request_creation_success_title"), t("refund_request_creation_success_body"));

function ReviewParcelInfoStep({ order, isReturn }: ReviewShipmentPageProps) {
  const cubit = useBloc(ReviewShipmentCubit);
  const { isConfirmed, isSubmitting } = useBlocState(cubit);
  const approve = async () => {
    await cubit.submitApproval();
    await ReviewShipmentPage.showInAppReview();
  };
  const readAboutReturns = () => openArticle(Links.escrowReturnProcess);
  return (
    <OrderSheet
      title={t(isReturn ? "review_return_parcel" : "review_parcel")}
      bottom={
        <ButtonRow>
          <ManualActionButton
            label={t("reject")}
            onPress={isConfirmed && !isSubmitting ? () => cubit.rejectClicked() : undefined}
          />
          <ActionButton
            label={t("approve")}
            isLoading={isSubmitting}
            onPress={isConfirmed ? () => void approve() : undefined}
          />
        </ButtonRow>
      }
    >
      <ZHtml
        html={
          isReturn
            ? tHtml("review_return_parcel_explanation", { args: [order.buyer.name] })
            : tHtml("review_parcel_explanation", { args: [order.seller.name] })
        }
        onLinkTap={isReturn ? undefined : readAboutReturns}
      />
      <ZarnelCheckboxTile
        title={t("confirm_read_understood_above")}
        value={isConfirmed}
        onChanged={(value) => cubit.updateIsConfirmed(value)}
        contentPadding={styles.checkbox}
      />
    </OrderSheet>
  );
}

function RejectShipmentStep({ isReturn }: ReviewShipmentPageProps) {
  const cubit = useBloc(ReviewShipmentCubit);
  const { rejectExplanation, isSubmitting } = useBlocState(cubit);
  return (
    <OrderSheet
      title={t(isReturn ? "reject_return_parcel" : "refund_request")}
      bottom={
        <ButtonRow>
          <InfoButton
            label={t("previous_step")}
            onPress={isSubmitting ? undefined : () => cubit.returnToFirstStep()}
          />
          <ActionButton
            label={t("submit")}
            isLoading={isSubmitting}
            onPress={rejectExplanation === "" ? undefined : cubit.submitRejection}
          />
        </ButtonRow>
      }
    >
      <CustomTextFormField
        caption={t(
          isReturn ? "describe_why_reject_return_shipment" : "describe_why_want_return_item",
        )}
        value={rejectExplanation}
        onChange={(text) => cubit.updateRejectExplanation(text)}
        autocorrect={false}
        minLines={5}
        maxLines={20}
        textCapitalization="sentences"
      />
    </OrderSheet>
  );
}

/** Whoever has just bought or sold something is asked what the app is worth. */
ReviewShipmentPage.showInAppReview = async (): Promise<void> => {
  try {
    if (await isReviewAvailable()) await requestReview();
  } catch {
    // Nobody misses a question that the shop can't ask.
  }
};

const styles = StyleSheet.create({
  step: { flexShrink: 1 },
  checkbox: { paddingHorizontal: 0 },
});
