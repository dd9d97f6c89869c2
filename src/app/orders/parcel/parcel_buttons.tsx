import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { useBloc } from "@/packages/bloc/provide";
import {
  ActionButton,
  InfoButton,
  ManualActionButton,
} from "@/packages/zarnel_ui/buttons/action_buttons";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import { OrderBloc } from "../order_bloc";
import { showOrderSheet } from "../order_sheet";
import type { StepPartProps } from "../timeline/step_look";
import { CourierTrackingInfoModal } from "./courier_tracking_info_modal";
import { ReviewShipmentPage } from "./review_shipment_page";
import { ShipmentDeliveryClaimDialog } from "./shipment_delivery_claim_dialog";

interface ParcelButtonProps extends StepPartProps {
  onWrongTrackingNumber?: () => void;
}

export function ParcelButton({ order, onWrongTrackingNumber }: ParcelButtonProps) {
  const { shipmentParcel: parcel, courier, shippingCost } = order;
  if (!parcel) return null;
  const details = { parcel, courierName: courier?.name, shippingCost, onWrongTrackingNumber };
  return (
    <InfoButton
      isFullWidth
      label={t("order_parcel_details")}
      onPress={() => showOrderSheet(() => <CourierTrackingInfoModal {...details} />)}
    />
  );
}

export function ReturnParcelButton({ order: { returnParcel, returnCourier } }: StepPartProps) {
  if (!returnParcel) return null;
  const details = { parcel: returnParcel, courierName: returnCourier?.name };
  return (
    <InfoButton
      isFullWidth
      label={t("order_return_parcel_details")}
      onPress={() => showOrderSheet(() => <CourierTrackingInfoModal {...details} />)}
    />
  );
}

/** The seller may have mistyped the number of a parcel that the courier hasn't seen yet. */
export function SentParcelButton(props: StepPartProps) {
  const { order } = props;
  const orderBloc = useBloc(OrderBloc);
  const mayBeWrong = !order.shipmentParcel?.hasStarted && !order.courier?.isIntegrated;
  const correct = () => push("/update_tracking_number", { order, orderBloc });
  return <ParcelButton {...props} onWrongTrackingNumber={mayBeWrong ? correct : undefined} />;
}

/** The buyer sees these while the parcel is on its way. */
export const ExpectedParcelButtons = (props: StepPartProps) => (
  <>
    <ParcelButton {...props} />
    <ReceivedButton isReturn={false} />
  </>
);

/** The seller sees these while the parcel is on its way back. */
export const ExpectedReturnButtons = (props: StepPartProps) => (
  <>
    <ReturnParcelButton {...props} />
    <ReceivedButton isReturn />
  </>
);

const ReceivedButton = ({ isReturn }: { isReturn: boolean }) => (
  <ManualActionButton
    label={t("i_received_the_item")}
    onPress={() => showZarnelDialog(() => <ShipmentDeliveryClaimDialog isReturn={isReturn} />)}
  />
);

/** The buyer sees this with the parcel at hand. */
export const ReviewParcelButton = ({ order }: StepPartProps) => (
  <ActionButton
    label={t("order_review_parcel")}
    onPress={() => ReviewShipmentPage.show(order, false)}
  />
);

/** The seller sees this with the returned parcel at hand. */
export const ReviewReturnButton = ({ order }: StepPartProps) => (
  <ActionButton
    label={t("order_review_return_parcel")}
    onPress={() => ReviewShipmentPage.show(order, true)}
  />
);
