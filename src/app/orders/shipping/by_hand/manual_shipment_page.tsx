import { Keyboard, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { EnsurePaymentProfileLoaded } from "@/app/payment/profile/ensure_payment_profile_loaded";
import { StaysOpen } from "@/app/routing/stays_open";
import { useClosePage, useOwnBack } from "@/app/routing/use_page";
import type { DeliveryAddress, ReturnAddress } from "@/core/data/models/address";
import type { Order } from "@/core/data/models/order";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { CourierCard } from "@/packages/zarnel_ui/cards/courier_card";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import {
  HorizontalStepper,
  type WizardStep,
} from "@/packages/zarnel_ui/stepper/horizontal_stepper";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { deadlineText } from "../../deadline_text";
import type { OrderBloc } from "../../order_bloc";
import { OrderSuccess } from "../../order_state";
import { AddTrackingNumber } from "./add_tracking_number";
import { ManualShipmentInstructionStep } from "./manual_shipment_instructions";
import { PaymentShippingDetails } from "./payment_shipping_details";
import { ShipmentRequestPendingCubit } from "./shipment_request_pending_cubit";

interface ManualShipmentPageProps {
  order: Order;
  orderBloc: OrderBloc;
  isReturn: boolean;
}

export function ManualShipmentPage({ order, orderBloc, isReturn }: ManualShipmentPageProps) {
  const close = useClosePage();
  useBlocListener(orderBloc, (_, state) => {
    // Nothing is sent any more for an order that is over. Its own page tells why.
    if (state instanceof OrderSuccess && !state.order.isActive) close();
  });
  const courier = isReturn ? undefined : order.courier;
  const create = provide(
    ShipmentRequestPendingCubit,
    () => new ShipmentRequestPendingCubit(orderBloc, { courier, isReturn }),
  );
  const Variant = isReturn ? ManualShipmentBuyer : ManualShipmentSeller;
  return (
    <EnsurePaymentProfileLoaded createProfileIfMissing={!isReturn}>
      {() => (
        <Provide all={[create]}>
          <Variant order={order} />
        </Provide>
      )}
    </EnsurePaymentProfileLoaded>
  );
}

function useOutcome(): void {
  const close = useClosePage();
  useBlocListener(ShipmentRequestPendingCubit, (_, next) => {
    const { error, isTrackingNumberSubmitted } = next;
    if (error) tellFailure(error);
    if (!isTrackingNumberSubmitted) return;
    close();
    ZarnelSnackbar.success(t("tracking_number_submitted"));
  });
}

function ManualShipmentSeller({ order }: { order: Order }) {
  const cubit = useBloc(ShipmentRequestPendingCubit);
  const state = useBlocState(cubit);
  const { step, isSubmittingTrackingNumber, isCurrentStepComplete } = state;
  const close = useClosePage();
  useOutcome();
  useOwnBack(() => {
    if (isSubmittingTrackingNumber) return; // Whoever left now wouldn't hear what became of it.
    if (step > 0) cubit.goToStep(step - 1);
    else close();
  });

  const steps: WizardStep[] = [
    {
      label: t("manual_shipment_instructions.title"),
      state: step > 0 ? "complete" : "editing",
      content: <ManualShipmentInstructionStep order={order} />,
    },
    {
      label: t("shipment_details"),
      state: step > 0 ? "editing" : "indexed",
      content: <ParcelInfoAndTrackingStep order={order} />,
    },
  ];
  const isLast = step === steps.length - 1;
  const goOn = () => {
    Keyboard.dismiss();
    if (isLast) void cubit.submitTrackingNumber();
    else cubit.goToStep(step + 1);
  };
  return (
    <ScreenWrapperWithBottomActionButton
      title={t("order_ship_parcel")}
      label={t(isLast ? "submission" : "proceed_to_shipping")}
      isLoading={isSubmittingTrackingNumber}
      onPress={isCurrentStepComplete ? goOn : undefined}
    >
      <HorizontalStepper
        steps={steps}
        currentStep={step}
        onStepTapped={(index) => cubit.goToStep(index)}
        contentStyle={styles.content}
      />
    </ScreenWrapperWithBottomActionButton>
  );
}

function ParcelInfoAndTrackingStep({ order }: { order: Order }) {
  const { courier, deliveryAddress, expiresAt } = order;
  return (
    <View style={styles.column}>
      <ShipmentDetailsTitle />
      {expiresAt && (
        <ZarnelCard.warning text={t("cancelled_in_days", { args: [deadlineText(expiresAt)] })} />
      )}
      {courier && (
        <View style={styles.courier}>
          <ZText type="titleSmall">{t("courier")}:</ZText>
          <CourierCard slug={courier.courierAssetSlug} name={courier.name} />
        </View>
      )}
      <AddressDetails address={deliveryAddress} />
      <AddTrackingNumber />
    </View>
  );
}

function ManualShipmentBuyer({ order: { expiresAt, returnAddress } }: { order: Order }) {
  const cubit = useBloc(ShipmentRequestPendingCubit);
  const { isSubmittingTrackingNumber, shipmentDetailsFilled } = useBlocState(cubit);
  useOutcome();
  const submit = () => {
    Keyboard.dismiss();
    void cubit.submitTrackingNumber();
  };
  return (
    <ScreenWrapperWithBottomActionButton
      title={t("order_ship_return_parcel")}
      label={t("proceed_to_shipping")}
      isLoading={isSubmittingTrackingNumber}
      onPress={shipmentDetailsFilled ? submit : undefined}
    >
      {isSubmittingTrackingNumber && <StaysOpen />}
      <ScrollPage>
        <View style={[styles.column, styles.content]}>
          <ShipmentDetailsTitle />
          {expiresAt && (
            <ZarnelCard.warning
              text={t("cancelled_in_days_return", { args: [deadlineText(expiresAt)] })}
            />
          )}
          <AddressDetails address={returnAddress} />
          <AddTrackingNumber withCouriers />
        </View>
      </ScrollPage>
    </ScreenWrapperWithBottomActionButton>
  );
}

const ShipmentDetailsTitle = () => (
  <ZText role="heading" aria-level={2} type="titleLarge">
    {t("shipment_details")}
  </ZText>
);

const AddressDetails = ({ address }: { address: DeliveryAddress | ReturnAddress | undefined }) =>
  address && (
    <PaymentShippingDetails
      address={address.formatted}
      fullName={address.fullName}
      contactPhone={address.phone ?? "-"}
      email={address.email}
    />
  );

const styles = StyleSheet.create({
  content: { padding: 16 },
  column: { gap: 16 },
  courier: { gap: 8, padding: 12, borderRadius: 6, backgroundColor: colors.white },
});
