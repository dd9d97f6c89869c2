import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { EnsurePaymentProfileLoaded } from "@/app/payment/profile/ensure_payment_profile_loaded";
import { StaysOpen } from "@/app/routing/stays_open";
import { useClosePage, useReplacePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshIndicators } from "@/app/session/authentication_event";
import type { FormValues } from "@/core/data/models/payment_request";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import {
  type ApiResponseException,
  failureOf,
  InternetConnectionFailure,
  UnauthorizedFailure,
  ValidationFailure,
} from "@/packages/zarnel_api/api_exception";
import { CardSection } from "@/packages/zarnel_ui/cards/card_section";
import { LoadingPage } from "@/packages/zarnel_ui/feedback/loading_page";
import { RetryOnError } from "@/packages/zarnel_ui/feedback/retry_on_error";
import { icons } from "@/packages/zarnel_ui/icons";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { PriceInputfield } from "@/packages/zarnel_ui/inputs/price_input_field";
import { priceInputFormatter } from "@/packages/zarnel_ui/inputs/price_input_formatter";
import { ScrollingForm } from "@/packages/zarnel_ui/inputs/scrolling_form";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { PaymentRequestCreateCubit } from "./payment_request_create_cubit";
import { PaymentRequestDeliveryMethods } from "./payment_request_delivery_methods";
import { SummaryCheckoutDetails } from "./summary_checkout_details";

interface SellerPaymentRequestPageProps {
  buyerId: string;
  itemBundleId: string;
}

export function SellerPaymentRequestPage({ buyerId, itemBundleId }: SellerPaymentRequestPageProps) {
  const create = provide(
    PaymentRequestCreateCubit,
    () => new PaymentRequestCreateCubit(itemBundleId, buyerId),
  );
  return (
    <EnsurePaymentProfileLoaded createProfileIfMissing requireCompleteProfile>
      {() => (
        <Provide all={[create]}>
          <PaymentRequest />
        </Provide>
      )}
    </EnsurePaymentProfileLoaded>
  );
}

/** With better answers, or once signed in or online again, the seller can go on. */
const passing = [ValidationFailure, UnauthorizedFailure, InternetConnectionFailure];
const isTheEnd = (failure: ApiResponseException) =>
  failure.hasReason && !passing.some((kind) => failure instanceof kind);

function PaymentRequest() {
  const cubit = useBloc(PaymentRequestCreateCubit);
  const { initializing, paymentRequestCreate: request, isSubmiting, error } = useBlocState(cubit);
  const session = useBloc(AuthenticationBloc);
  const close = useClosePage();
  const replace = useReplacePage();
  const form = useForm();

  useBlocListener(cubit, (previous, next) => {
    const isToldByField = next.errors && form.showErrors(next.errors);
    if (next.conversation) {
      session.add(new RefreshIndicators());
      replace("/conversation", { conversation: next.conversation });
    }
    const failure = next.error !== previous.error ? next.error : undefined;
    if (!failure) return;
    if (!isToldByField) tellFailure(failure);
    if (next.activeOrderId) replace("/order", { orderId: next.activeOrderId });
    else if (isTheEnd(failure)) close();
  });

  if (initializing) return <LoadingPage />;
  if (!request) {
    return (
      <View style={styles.page}>
        <ZAppBar title={t("create_payment_request")} />
        <RetryOnError
          message={failureOf(error).getError}
          onRetry={() => void cubit.getPaymentRequestCreateData()}
        />
      </View>
    );
  }
  const { itemsCount } = request.itemBundle;
  return (
    <>
      {isSubmiting && <StaysOpen />}
      <ScreenWrapperWithBottomActionButton
        title={
          itemsCount > 1 ? t("n_items_bundle", { args: [itemsCount] }) : t("create_payment_request")
        }
        label={t("send_payment_request")}
        icon={icons.protectedPayment}
        isLoading={isSubmiting}
        onPress={() => void cubit.submitPaymentRequest()}
      >
        <ScrollingForm form={form}>
          <CardSection title={t("create_payment_request")}>
            <View style={styles.section}>
              <ZText type="bodyLarge">{t("payment_request_info.part_1")}</ZText>
              <ZText type="bodyLarge">{t("payment_request_info.part_2")}</ZText>
            </View>
          </CardSection>
          <OrderPrice formValues={request.formValues} />
          <PaymentRequestDeliveryMethods />
          <SummaryCheckoutDetails request={request} />
        </ScrollingForm>
      </ScreenWrapperWithBottomActionButton>
    </>
  );
}

/** A price that the two have agreed on stays as it is. */
function OrderPrice({ formValues }: { formValues: FormValues }) {
  const cubit = useBloc(PaymentRequestCreateCubit);
  const agreed = formValues.defaultPurchaseAmount;
  return (
    <CardSection title={t("price")}>
      <View style={styles.section}>
        <PriceInputfield
          name="purchase_amount"
          caption={t("agreed_price")}
          hintText={t("euro")}
          initialText={agreed?.amountInEuroFormattedWithoutEuro ?? ""}
          inputFormatters={[priceInputFormatter]}
          isEnabled={!agreed}
          onChange={(text) => cubit.updatePrice(text)}
        />
      </View>
    </CardSection>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  section: { gap: 12, padding: 16 },
});
