import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { MeetInPersonRow } from "@/app/delivery/meet_in_person_row";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import { InfoButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { CourierCard } from "@/packages/zarnel_ui/cards/courier_card";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { Divider } from "@/packages/zarnel_ui/divider";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { OrderSheet, showOrderSheet } from "../order_sheet";
import type { StepPartProps } from "../timeline/step_look";

export const PaymentDetailsButton = (props: StepPartProps) => (
  <InfoButton
    isFullWidth
    label={t("order_payment_details")}
    onPress={() => showOrderSheet(() => <PaymentInfoModal {...props} />)}
  />
);

/** Also says how the thing gets to the buyer. */
function PaymentInfoModal({ order, role }: StepPartProps) {
  const { purchaseAmount, shippingCost, serviceFee, totalCost, courier } = order;
  const isPaidByOther = order.isVoucherIntegrated && role === "seller";
  return (
    <OrderSheet title={t("order_payment_details")}>
      <Cost label={t("order_item_price")} amount={purchaseAmount} />
      {!order.isMeeting && (
        <Cost
          label={t("shipping_cost")}
          amount={shippingCost}
          note={isPaidByOther ? t("paid_by_buyer") : undefined}
        />
      )}
      <Cost label={t("buyer_protection")} amount={serviceFee} />
      <Divider />
      <Cost label={t("cost_total")} amount={totalCost} />
      {totalCost.finalCost === 0 && <ZarnelCard.warning text={t("total_cost_will_be_computed")} />}
      {(order.isMeeting || courier) && (
        <ZText type="titleSmall" style={styles.delivery}>
          {t("item_delivery")}
        </ZText>
      )}
      {order.isMeeting && <MeetInPersonRow />}
      {!order.isMeeting && courier && (
        <CourierCard slug={courier.courierAssetSlug} name={courier.name} />
      )}
    </OrderSheet>
  );
}

interface CostProps {
  label: string;
  amount: MoneyAmount;
  /** Takes the place of the amount. */
  note?: string;
}

const Cost = ({ label, amount, note }: CostProps) => (
  <View style={styles.cost}>
    <ZText style={styles.label}>{label}</ZText>
    {note ? (
      <ZText type="bodySmall" style={styles.note}>
        {note}
      </ZText>
    ) : (
      <ZText type="titleSmall">{amount.amountInEuroFormatted}</ZText>
    )}
  </View>
);

const styles = StyleSheet.create({
  cost: { flexDirection: "row", gap: 16 },
  label: { flex: 1 },
  note: { flexShrink: 1, alignSelf: "center", textAlign: "right" },
  delivery: { marginTop: 12 },
});
