import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { PersonFields } from "@/app/delivery/person_fields";
import { StaysOpen } from "@/app/routing/stays_open";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { CardSection } from "@/packages/zarnel_ui/cards/card_section";
import { PaymentLogos } from "../paying/payment_logos";
import { PaymentSection } from "../paying/payment_section";
import { SummaryCheckoutCard } from "../summary/summary_checkout_card";
import { BuyItNowCubit } from "./buy_it_now_cubit";
import { ChangeCountryHeaderAction } from "./change_country_header_action";
import { ConfirmLocationBeforePayModal } from "./confirm_location_before_pay_modal";
import { DeliveryMethods } from "./delivery_methods";
import { BinMailableHowItWorks, BinMipHowItWorks } from "./how_it_works";
import { NotForSale } from "./not_for_sale";

export function BuyItNowCheckoutView({ hasPaymentProfile }: { hasPaymentProfile: boolean }) {
  const cubit = useBloc(BuyItNowCubit);
  const state = useBlocState(cubit);
  const { checkoutConfig: checkout, costs, orderCosts, shipmentDetails } = state;
  const { isMeeting, isBuyable, isSubmitting } = state;
  if (!checkout || !costs || !orderCosts || !shipmentDetails) return null;
  const { ad, seller, confirmLocationBeforePay } = checkout;

  const pay = async () => {
    const isToBeAsked = isMeeting && confirmLocationBeforePay;
    if (!isToBeAsked || (await ConfirmLocationBeforePayModal.show())) await cubit.pay();
  };
  return (
    <>
      {isSubmitting && <StaysOpen />}
      {isBuyable ? (
        <View style={[styles.form, { pointerEvents: isSubmitting ? "none" : "auto" }]}>
          {isMeeting ? (
            <BinMipHowItWorks product={ad} seller={seller} />
          ) : (
            <>
              <BinMailableHowItWorks />
              <CardSection
                title={t("delivery_method")}
                headerAction={<ChangeCountryHeaderAction adId={ad.id} />}
              >
                <View style={styles.couriers}>
                  <DeliveryMethods />
                </View>
              </CardSection>
            </>
          )}
          <CardSection title={t("billing_details")}>
            <View style={styles.section}>
              <PersonFields
                details={shipmentDetails}
                onChanged={cubit.updateShipmentDetails}
                hasPhone={!isMeeting}
              />
            </View>
          </CardSection>
          <PaymentSection
            costs={orderCosts}
            walletBalance={costs.wallet.balance}
            loadsSavedCards={hasPaymentProfile}
            isSubmitting={isSubmitting}
          />
        </View>
      ) : (
        <NotForSale checkout={checkout} canBeHandedOver={state.canBeHandedOver} />
      )}
      <SummaryCheckoutCard
        title={ad.title}
        imageUrl={ad.image}
        priceDetails={ad.priceDetails}
        costs={orderCosts}
        isMeeting={isMeeting}
        isBuyable={isBuyable}
        isSubmitting={isSubmitting}
        onPay={pay}
      />
      <PaymentLogos />
    </>
  );
}

const styles = StyleSheet.create({
  form: { gap: 16 },
  couriers: { padding: 8 },
  section: { padding: 16 },
});
