import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { PaymentMethodsController } from "@/app/payment/methods/payment_methods_controller";
import { BrowserConfigView } from "@/app/payment/processing/browser_config_view";
import { EnsurePaymentProfileLoaded } from "@/app/payment/profile/ensure_payment_profile_loaded";
import { StaysOpen } from "@/app/routing/stays_open";
import type { Order } from "@/core/data/models/order";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { failureOf } from "@/packages/zarnel_api/api_exception";
import { RetryOnError } from "@/packages/zarnel_ui/feedback/retry_on_error";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ScrollingForm } from "@/packages/zarnel_ui/inputs/scrolling_form";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { mainTheme } from "@/packages/zarnel_ui/tokens/theme";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { PaymentOverview } from "./payment_overview";
import { RetryPaymentCubit } from "./retry_payment_cubit";
import { ShippingDetails } from "./shipping_details";
import { useOrderPaying } from "./use_order_paying";

interface RetryPaymentPageProps {
  orderId: string;
}

export function RetryPaymentPage({ orderId }: RetryPaymentPageProps) {
  return (
    <EnsurePaymentProfileLoaded>
      {(profile) => <RetryPayment orderId={orderId} hasPaymentProfile={profile !== undefined} />}
    </EnsurePaymentProfileLoaded>
  );
}

interface RetryPaymentProps extends RetryPaymentPageProps {
  hasPaymentProfile: boolean;
}

function RetryPayment({ orderId, hasPaymentProfile }: RetryPaymentProps) {
  const provided = () => [
    provide(PaymentMethodsController, () => new PaymentMethodsController()),
    provide(
      RetryPaymentCubit,
      (read) => new RetryPaymentCubit(orderId, read(PaymentMethodsController)),
    ),
  ];
  return (
    <Provide all={provided}>
      <View style={styles.page}>
        <ZAppBar title={t("retry_failed_payment")} />
        <Body orderId={orderId} hasPaymentProfile={hasPaymentProfile} />
      </View>
    </Provide>
  );
}

function Body({ orderId, hasPaymentProfile }: RetryPaymentProps) {
  const cubit = useBloc(RetryPaymentCubit);
  const state = useBlocState(cubit);
  const { isInitiating, order, costs, error, browserConfig, isSubmitting } = state;
  const form = useForm();
  useOrderPaying(cubit, form, orderId);

  if (isInitiating) return <CentredSpinner />;
  if (!order || !costs) {
    return (
      <RetryOnError message={failureOf(error).getError} onRetry={() => void cubit.fetchOrder()} />
    );
  }
  if (!browserConfig) {
    return <BrowserConfigView onBrowserConfig={(config) => cubit.updateBrowserConfig(config)} />;
  }
  const { deliveryAddress } = order;
  return (
    <ScrollingForm form={form}>
      {isSubmitting && <StaysOpen />}
      <PaymentOverview
        order={order}
        paymentDetails={costs}
        loadsSavedCards={hasPaymentProfile}
        isSubmitting={isSubmitting}
        onPay={() => void cubit.pay()}
      >
        <ShippingDetails
          fullName={deliveryAddress?.fullName}
          address={destinationOf(order)}
          phone={deliveryAddress?.phone}
        />
      </PaymentOverview>
    </ScrollingForm>
  );
}

function destinationOf({ courier, deliveryAddress }: Order): string {
  const point = deliveryAddress?.deliveryPointAddress;
  if (point) return courier?.isBoxNow ? `${point} (${t("locker")})` : point;
  return deliveryAddress?.formatted ?? "-";
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: mainTheme.scaffoldBackgroundColor },
});
