/*
 * Lets the tracking number of an order that ships by hand be corrected. The outer component makes
 * a cubit from the order's bloc and courier, and the view beneath it reads that cubit's state and
 * sends the edit through it. The outcome doesn't come back from the call itself but as a new
 * state, which a listener turns into a failure message or into a success message and a closed
 * page.
 */
import { Keyboard } from "react-native";
import { t, tHtml } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { StaysOpen } from "@/app/routing/stays_open";
import { useClosePage } from "@/app/routing/use_page";
import type { Order } from "@/core/data/models/order";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ScrollingForm } from "@/packages/zarnel_ui/inputs/scrolling_form";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { ZText } from "@/packages/zarnel_ui/z_text";
import type { OrderBloc } from "../../order_bloc";
import { TrackingNumberField } from "./add_tracking_number";
import { ShipmentRequestPendingCubit } from "./shipment_request_pending_cubit";

interface UpdateTrackingNumberPageProps {
  order: Order;
  orderBloc: OrderBloc;
}

export function UpdateTrackingNumberPage({ order, orderBloc }: UpdateTrackingNumberPageProps) {
  const { courier, shipmentParcel } = order;
  const create = provide(
    ShipmentRequestPendingCubit,
    () => new ShipmentRequestPendingCubit(orderBloc, { courier }),
  );
  // A missing parcel and a parcel without a number both give "-", so the explanation still has
  // something to put where the old number goes.
  return (
    <Provide all={[create]}>
      <UpdateTrackingNumber storedNumber={shipmentParcel?.trackingNumber ?? "-"} />
    </Provide>
  );
}

function UpdateTrackingNumber({ storedNumber }: { storedNumber: string }) {
  const cubit = useBloc(ShipmentRequestPendingCubit);
  const { trackingNumber, isSubmittingTrackingNumber } = useBlocState(cubit);
  const close = useClosePage();
  const form = useForm();
  // An error alone leaves the page open for another attempt. The page closes only on a state that
  // says the number is submitted.
  useBlocListener(cubit, (_, { isTrackingNumberSubmitted, error }) => {
    if (error) tellFailure(error);
    if (!isTrackingNumberSubmitted) return;
    ZarnelSnackbar.success(t("tracking_number_updated"), { durationInMs: 10_000 });
    close();
  });
  // The promise is dropped on purpose, as the listener above hears how the edit ended.
  const submit = () => {
    Keyboard.dismiss();
    void cubit.editTrackingNumber();
  };
  // With an empty number there is no press handler at all, so submit can't start.
  return (
    <ScreenWrapperWithBottomActionButton
      title={t("order_ship_parcel")}
      label={t("fix")}
      isLoading={isSubmittingTrackingNumber}
      onPress={trackingNumber === "" ? undefined : submit}
    >
      {isSubmittingTrackingNumber && <StaysOpen />}
      <ScrollingForm form={form}>
        <ZText role="heading" aria-level={2} type="titleLarge">
          {t("update_tracking_number")}
        </ZText>
        <ZHtml html={tHtml("edit_tracking_number_exlpanation", { args: [storedNumber] })} />
        <TrackingNumberField />
      </ScrollingForm>
    </ScreenWrapperWithBottomActionButton>
  );
}
