import { confirm } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { PaymentProcessing } from "@/app/payment/processing/payment_processing";
import { push } from "@/app/routing/app_router";
import { useBloc } from "@/packages/bloc/provide";
import { ActionButton, RejectButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { OrderBloc } from "../order_bloc";
import { CancelPaymentRequest, RefreshOrder, RejectPaymentRequest } from "../order_event";
import type { StepPartProps } from "../timeline/step_look";
import { PaymentDetailsButton } from "./payment_info_modal";

/** The buyer has still to pay, or to confirm the payment. */
export function PayButtons({ order }: StepPartProps) {
  const refresh = useRefreshOrder();
  if (order.status === "payment_pending_authorization") {
    return (
      <ActionButton
        label={t("order_payment_complete_payment")}
        onPress={() => void PaymentProcessing.show(order.id).then(refresh)}
      />
    );
  }
  return (
    <>
      <ActionButton
        label={t("order_payment_pay")}
        onPress={() => void push("/accept_payment", { order }).result.then(refresh)}
      />
      <CancelButton />
    </>
  );
}

export function RetryPaymentButtons({ order }: StepPartProps) {
  const refresh = useRefreshOrder();
  return (
    <>
      <ActionButton
        label={t("retry_failed_payment")}
        onPress={() => void push("/retry_payment", { orderId: order.id }).result.then(refresh)}
      />
      <CancelButton />
    </>
  );
}

/** However the payment went, the order tells. */
function useRefreshOrder() {
  const bloc = useBloc(OrderBloc);
  return () => bloc.add(new RefreshOrder());
}

function CancelButton() {
  const bloc = useBloc(OrderBloc);
  const question = () => ({
    title: t("reject_payment_request_dialog.title"),
    content: t("reject_payment_request_dialog.body"),
    cancelLabel: t("reject_payment_request_dialog.cta.secondary"),
    confirmLabel: t("reject_payment_request_dialog.cta.main"),
  });
  return (
    <RejectButton
      label={t("order_cancel_transaction")}
      onPress={() => void confirm(question(), () => bloc.add(new RejectPaymentRequest()))}
    />
  );
}

/** The seller waits for the payment, and may call the order off. */
export function PaymentRequestButtons(props: StepPartProps) {
  const bloc = useBloc(OrderBloc);
  const question = () => ({
    title: t("payment_request_cancelation_dialog.title"),
    content: t("payment_request_cancelation_dialog.body"),
    cancelLabel: t("payment_request_cancelation_dialog.cta.secondary"),
    confirmLabel: t("payment_request_cancelation_dialog.cta.main"),
  });
  return (
    <>
      <PaymentDetailsButton {...props} />
      <RejectButton
        label={t("order_cancel_transaction")}
        onPress={() => void confirm(question(), () => bloc.add(new CancelPaymentRequest()))}
      />
    </>
  );
}
