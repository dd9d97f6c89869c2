import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { AppConfigurationBloc } from "@/app/configuration/app_configuration_bloc";
import { siteCountry } from "@/app/environment/site_country";
import { PaymentMethodsController } from "@/app/payment/methods/payment_methods_controller";
import { BrowserConfigView } from "@/app/payment/processing/browser_config_view";
import { EnsurePaymentProfileLoaded } from "@/app/payment/profile/ensure_payment_profile_loaded";
import { useClosePage, useReplacePage } from "@/app/routing/use_page";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { failureOf } from "@/packages/zarnel_api/api_exception";
import { CloseKeyboardOnUnfocus } from "@/packages/zarnel_ui/close_keyboard_on_unfocus";
import { RetryOnError } from "@/packages/zarnel_ui/feedback/retry_on_error";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ScrollingForm } from "@/packages/zarnel_ui/inputs/scrolling_form";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { mainTheme } from "@/packages/zarnel_ui/tokens/theme";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { usePaying } from "../paying/use_paying";
import { BuyItNowCheckoutView } from "./buy_it_now_checkout_view";
import { BuyItNowCubit } from "./buy_it_now_cubit";
import { isNothingToBuy } from "./is_nothing_to_buy";

/** The page gives way to that of the order which comes of it. */
export function BuyItNowCheckoutPage({ adId }: { adId: string }) {
  return (
    <EnsurePaymentProfileLoaded>
      {(profile) => <Checkout adId={adId} hasPaymentProfile={profile !== undefined} />}
    </EnsurePaymentProfileLoaded>
  );
}

interface CheckoutProps {
  adId: string;
  hasPaymentProfile: boolean;
}

function Checkout({ adId, hasPaymentProfile }: CheckoutProps) {
  const country = siteCountry();
  const provided = () => [
    provide(PaymentMethodsController, () => new PaymentMethodsController()),
    provide(BuyItNowCubit, (read) => {
      const methods = read(PaymentMethodsController);
      return new BuyItNowCubit({ adId, country, methods, hasPaymentProfile });
    }),
  ];
  return (
    <Provide all={provided}>
      <CloseKeyboardOnUnfocus>
        <View style={styles.page}>
          <ZAppBar title={t("buy_it_now")} />
          <Body hasPaymentProfile={hasPaymentProfile} />
        </View>
      </CloseKeyboardOnUnfocus>
    </Provide>
  );
}

function Body({ hasPaymentProfile }: Pick<CheckoutProps, "hasPaymentProfile">) {
  const cubit = useBloc(BuyItNowCubit);
  const { isLoadingInProgress, browserConfig, error, orderCosts } = useBlocState(cubit);
  const { isLoading, failure } = useBlocState(AppConfigurationBloc);
  const form = useForm();
  const close = useClosePage();
  const replace = useReplacePage();

  usePaying(cubit, form);
  useBlocListener(cubit, (previous, next) => {
    const { orderId, paymentInitiated } = next;
    if (orderId && !previous.orderId) replace("/order", { orderId, paymentInitiated });
    else if (next.error && next.error !== previous.error && isNothingToBuy(next.error)) close();
  });

  if (isLoading || isLoadingInProgress) return <CentredSpinner />;
  if (failure || !orderCosts) {
    const retry = () => {
      if (!orderCosts) void cubit.getBuyItNowStatus();
    };
    return <RetryOnError message={(failure ?? failureOf(error)).getError} onRetry={retry} />;
  }
  if (!browserConfig) {
    return <BrowserConfigView onBrowserConfig={(config) => cubit.updateBrowserConfig(config)} />;
  }
  return (
    <ScrollingForm form={form}>
      <BuyItNowCheckoutView hasPaymentProfile={hasPaymentProfile} />
    </ScrollingForm>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: mainTheme.scaffoldBackgroundColor },
});
