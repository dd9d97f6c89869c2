import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { useBloc } from "@/packages/bloc/provide";
import { ActionButton, InfoButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { OrderBloc } from "../order_bloc";
import type { StepPartProps } from "../timeline/step_look";
import { RefundRequestInfoModal } from "./refund_request_info_modal";

export const RefundRequestButton = ({ order, role }: StepPartProps) => (
  <InfoButton
    isFullWidth
    label={t("order_refund_request_details")}
    onPress={() => RefundRequestInfoModal.show(order, role === "seller")}
  />
);

/** The buyer asks the seller for the money. */
export function AnswerRefundRequestButton({ order }: StepPartProps) {
  const orderBloc = useBloc(OrderBloc);
  return (
    <ActionButton
      label={t("order_review_refund_request")}
      onPress={() => push("/review_refund_request", { order, orderBloc })}
    />
  );
}
