import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { siteCountry } from "@/app/environment/site_country";
import { PaymentMethodsController } from "@/app/payment/methods/payment_methods_controller";
import { BrowserConfigView } from "@/app/payment/processing/browser_config_view";
import { EnsurePaymentProfileLoaded } from "@/app/payment/profile/ensure_payment_profile_loaded";
import { useClosePage, useOwnBack } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Order } from "@/core/data/models/order";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelBottomButton } from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import { CloseKeyboardOnUnfocus } from "@/packages/zarnel_ui/close_keyboard_on_unfocus";
import { Form, useForm } from "@/packages/zarnel_ui/inputs/form";
import { ScrollingForm } from "@/packages/zarnel_ui/inputs/scrolling_form";
import { DoubleTapShield } from "@/packages/zarnel_ui/overlays/double_tap_shield";
import { HorizontalStepper } from "@/packages/zarnel_ui/stepper/horizontal_stepper";
import { mainTheme } from "@/packages/zarnel_ui/tokens/theme";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { AcceptPaymentCubit } from "./accept_payment_cubit";
import { type AcceptPaymentStep, stepsOf } from "./accept_payment_state";
import { errorsOfStep } from "./errors_of_step";
import { PaymentSelectPickupLocationStep } from "./payment_select_pickup_location_step";
import { PaymentShippingAddressStep } from "./payment_shipping_address_step";
import { ReviewPaymentStep } from "./review_payment_step";
import { useOrderPaying } from "./use_order_paying";

interface AcceptPaymentPageProps {
  order: Order;
}

export function AcceptPaymentPage({ order }: AcceptPaymentPageProps) {
  return (
    <EnsurePaymentProfileLoaded createProfileIfMissing={order.isMeeting}>
      {(profile) => <AcceptPayment order={order} hasPaymentProfile={profile !== undefined} />}
    </EnsurePaymentProfileLoaded>
  );
}

function AcceptPayment({
  order,
  hasPaymentProfile,
}: AcceptPaymentPageProps & { hasPaymentProfile: boolean }) {
  const provided = () => [
    provide(PaymentMethodsController, () => new PaymentMethodsController()),
    provide(
      AcceptPaymentCubit,
      (read) =>
        new AcceptPaymentCubit({
          order,
          hasPaymentProfile,
          address: read(AuthenticationBloc).state.user?.address,
          country: siteCountry(),
          methods: read(PaymentMethodsController),
        }),
    ),
  ];
  return (
    <Provide all={provided}>
      <CloseKeyboardOnUnfocus>
        <View style={styles.page}>
          <ZAppBar title={t("perform_payment_title")} />
          <Steps />
        </View>
      </CloseKeyboardOnUnfocus>
    </Provide>
  );
}

const contents: Record<AcceptPaymentStep, { label: () => string; Content: () => React.ReactNode }> =
  {
    shippingDetails: { label: () => t("delivery_address"), Content: PaymentShippingAddressStep },
    courierServiceSelection: {
      label: () => t("item_delivery"),
      Content: PaymentSelectPickupLocationStep,
    },
    paymentOverview: { label: () => t("payment_method"), Content: ReviewPaymentStep },
  };

function Steps() {
  const cubit = useBloc(AcceptPaymentCubit);
  const state = useBlocState(cubit);
  const { browserConfig, order, step, isSubmitting } = state;
  const form = useForm();
  const close = useClosePage();
  const steps = stepsOf(order);
  const current = steps.indexOf(step);

  useOrderPaying(cubit, form, order.id);
  useBlocListener(cubit, (previous, next) => {
    const isTyping = next.shipmentDetails !== previous.shipmentDetails;
    if (isTyping && next.displayClientErrors) form.updateErrors(errorsOfStep(next));
  });
  useOwnBack(() => {
    if (current > 0) cubit.goToPreviousStep();
    else if (!isSubmitting) close();
  });

  if (!browserConfig) {
    return <BrowserConfigView onBrowserConfig={(config) => cubit.updateBrowserConfig(config)} />;
  }
  if (order.isMeeting) {
    return (
      <ScrollingForm form={form}>
        <ReviewPaymentStep />
      </ScrollingForm>
    );
  }
  return (
    <Form form={form}>
      <HorizontalStepper
        currentStep={current}
        contentStyle={styles.step}
        steps={steps.map((name, index) => {
          const { label, Content } = contents[name];
          const isDone = index < current;
          return {
            label: label(),
            content: <Content />,
            state: index === current ? "editing" : isDone ? "complete" : "indexed",
          };
        })}
      >
        {step !== "paymentOverview" && (
          <View>
            <ZarnelBottomButton
              label={t("continue")}
              isLoading={isSubmitting}
              isDisabled={Object.keys(errorsOfStep(state)).length > 0}
              isAlwaysTappable
              onPress={() => void cubit.goToNextStep()}
            />
            <DoubleTapShield key={step} />
          </View>
        )}
      </HorizontalStepper>
    </Form>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: mainTheme.scaffoldBackgroundColor },
  step: { padding: 16 },
});
