import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import type { Order } from "@/core/data/models/order";
import { Provide, provide } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { OrderSheet, showOrderSheet } from "../order_sheet";
import {
  RefundRequestCubit,
  RefundRequestFailure,
  RefundRequestSuccess,
} from "./refund_request_cubit";
import { RefundRequestInfoDetails } from "./refund_request_info_view";

interface RefundRequestInfoModalProps {
  order: Order;
  isSeller: boolean;
}

export const RefundRequestInfoModal = {
  show: (order: Order, isSeller: boolean) =>
    showOrderSheet(() => (
      <Provide all={[provide(RefundRequestCubit, () => new RefundRequestCubit(order.id))]}>
        <Details order={order} isSeller={isSeller} />
      </Provide>
    )),
};

function Details({ order, isSeller }: RefundRequestInfoModalProps) {
  const state = useBlocState(RefundRequestCubit);
  const close = useCloseOverlay();
  useBlocListener(RefundRequestCubit, (_, next) => {
    if (!(next instanceof RefundRequestFailure)) return;
    close();
    tellFailure(next.failure);
  });
  return (
    <OrderSheet
      title={t("refund_request_details")}
      bottom={<ZarnelOutlinedButton isSmall label={t("OK")} onPress={() => close()} />}
    >
      {state instanceof RefundRequestSuccess ? (
        <RefundRequestInfoDetails
          isSeller={isSeller}
          order={order}
          refundRequest={state.refundRequest}
        />
      ) : (
        <Spinner />
      )}
    </OrderSheet>
  );
}
