import { confirm } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { useIfSignedIn } from "@/app/session/use_if_signed_in";
import type { Order } from "@/core/data/models/order";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ActionButton, RejectButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { OrderBloc } from "../order_bloc";
import { RefreshOrder, ShipmentVoucherCanceled } from "../order_event";
import { ShipmentRequestPendingCubit } from "../shipping/by_hand/shipment_request_pending_cubit";
import { IntegratedShippingInstructionsPage } from "../shipping/instructions/integrated_shipping_instructions_page";
import type { StepPartProps } from "../timeline/step_look";

/** The seller sees these when the parcel is to be sent. */
export function ShipButtons({ order }: StepPartProps) {
  const orderBloc = useBloc(OrderBloc);
  const cubit = useBloc(ShipmentRequestPendingCubit);
  const isRefusing = useBlocState(cubit, (state) => state.isRejectingShipment);
  const ship = async () => {
    if (!order.isVoucherIntegrated) {
      push("/manual_shipment_route", { order, orderBloc, isReturn: false });
      return;
    }
    await push("/integrated_shipment_route", { order }).result;
    orderBloc.add(new RefreshOrder());
  };
  return (
    <>
      <ActionButton label={t("order_ship_parcel")} onPress={() => void ship()} />
      <RejectButton
        label={t("order_reject_shipment_request")}
        isLoading={isRefusing}
        onPress={() => void confirm(refusalQuestion(), cubit.rejectShipmentRequest)}
      />
    </>
  );
}

export const refusalQuestion = () => ({
  title: t("order_reject_shipment_request_confirmation_dialog.title"),
  content: t("order_reject_shipment_request_confirmation_dialog.body"),
  cancelLabel: t("order_reject_shipment_request_confirmation_dialog.cta.secondary"),
  confirmLabel: t("order_reject_shipment_request_confirmation_dialog.cta.main"),
});

/** Whose session has ended meanwhile signs in first. */
function useInstructions({ id }: Order): () => void {
  const ifSignedIn = useIfSignedIn();
  return () => ifSignedIn(() => void IntegratedShippingInstructionsPage.showAsModal(id));
}

/** The seller sees these with the courier's label at hand. */
export function VoucherButtons({ order }: StepPartProps) {
  const bloc = useBloc(OrderBloc);
  const showInstructions = useInstructions(order);
  const question = () => ({
    content: t("order_reject_shipment_created_seller_confirmation"),
    cancelLabel: t("no"),
  });
  return (
    <>
      <ActionButton label={t("order_ship_parcel")} onPress={showInstructions} />
      <RejectButton
        label={t("order_reject_shipment_request")}
        onPress={() => void confirm(question(), () => bloc.add(new ShipmentVoucherCanceled()))}
      />
    </>
  );
}

/** The seller sees this while the label is being made. */
export const InstructionsButton = ({ order }: StepPartProps) => (
  <PrimaryButton.filled
    isFullWidth
    isPadded
    label={t("order_ship_parcel")}
    onPress={useInstructions(order)}
  />
);

export const LabelNotice = () => <ZarnelCard.info text={t("shipment_creation_requested.card")} />;

/** The buyer sees this once the refund was accepted. */
export function SendBackButton({ order }: StepPartProps) {
  const orderBloc = useBloc(OrderBloc);
  return (
    <ActionButton
      label={t("order_ship_return_parcel")}
      onPress={() => push("/manual_shipment_route", { order, orderBloc, isReturn: true })}
    />
  );
}
