import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { MeetInPersonRow } from "@/app/delivery/meet_in_person_row";
import type { Order } from "@/core/data/models/order";
import type { CreatePaymentDetails } from "@/core/data/models/payment";
import { CardSection } from "@/packages/zarnel_ui/cards/card_section";
import { CourierCard } from "@/packages/zarnel_ui/cards/courier_card";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { PaymentLogos } from "../paying/payment_logos";
import { PaymentSection } from "../paying/payment_section";
import { SummaryCheckoutCard } from "../summary/summary_checkout_card";

interface Props {
  order: Order;
  paymentDetails: CreatePaymentDetails;
  loadsSavedCards: boolean;
  isSubmitting: boolean;
  onPay: () => void;
  /** Says where the parcel goes. */
  children: ReactNode;
}

export function PaymentOverview({
  order,
  paymentDetails,
  loadsSavedCards,
  isSubmitting,
  onPay,
  children,
}: Props) {
  const { courier, isMeeting, itemBundle } = order;
  return (
    <View style={styles.column}>
      <CardSection title={t("item_delivery")}>
        <View style={styles.delivery}>
          {isMeeting ? (
            <MeetInPersonRow />
          ) : (
            <>
              {courier && <CourierCard slug={courier.courierAssetSlug} name={courier.name} />}
              <ZText type="titleSmall">{t("shipment_to")}</ZText>
              {children}
            </>
          )}
        </View>
      </CardSection>
      <PaymentSection
        costs={paymentDetails}
        walletBalance={paymentDetails.wallet.balance}
        loadsSavedCards={loadsSavedCards}
        isSubmitting={isSubmitting}
      />
      <SummaryCheckoutCard
        title={itemBundle.title}
        imageUrl={itemBundle.image}
        itemsCount={itemBundle.itemsCount}
        costs={paymentDetails}
        isMeeting={isMeeting}
        isSubmitting={isSubmitting}
        onPay={onPay}
      />
      <PaymentLogos />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 16 },
  delivery: { gap: 12, padding: 16 },
});
