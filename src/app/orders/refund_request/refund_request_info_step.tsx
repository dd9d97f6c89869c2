import { t } from "@/app/common/t";
import type { Order } from "@/core/data/models/order";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ActionButton, RejectButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { ButtonRow } from "@/packages/zarnel_ui/buttons/button_row";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { LoadingLine } from "@/packages/zarnel_ui/loading_line";
import { StepHeading } from "@/packages/zarnel_ui/stepper/step_heading";
import {
  RefundRequestCubit,
  RefundRequestFailure,
  RefundRequestSuccess,
} from "./refund_request_cubit";
import { RefundRequestInfoDetails } from "./refund_request_info_view";
import { ReviewRefundRequestCubit } from "./review_refund_request_cubit";

export const RefundRequestInfoStep = ({ order }: { order: Order }) => (
  <Provide all={[provide(RefundRequestCubit, () => new RefundRequestCubit(order.id))]}>
    <StepHeading text={t("review_refund_request")} />
    <RequestAndAnswers order={order} />
  </Provide>
);

function RequestAndAnswers({ order }: { order: Order }) {
  const request = useBloc(RefundRequestCubit);
  const review = useBloc(ReviewRefundRequestCubit);
  const state = useBlocState(request);
  if (state instanceof RefundRequestFailure) {
    return (
      <RetryBlock
        message={state.failure.getError}
        onRetry={() => void request.fetchRefundRequestDetails()}
      />
    );
  }
  if (!(state instanceof RefundRequestSuccess)) return <LoadingLine />;
  return (
    <>
      <RefundRequestInfoDetails isSeller order={order} refundRequest={state.refundRequest} />
      <ButtonRow>
        <RejectButton label={t("reject")} onPress={() => review.goToRejectionStep()} />
        <ActionButton label={t("accept")} onPress={() => review.goToApprovalStep()} />
      </ButtonRow>
    </>
  );
}
