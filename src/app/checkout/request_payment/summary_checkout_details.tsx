import { StyleSheet, View } from "react-native";
import { openItemBundle } from "@/app/bundles/bundle_overview_view";
import { t } from "@/app/common/t";
import { BundleItemsIcon } from "@/app/listings/bundle_items_icon";
import type { PaymentRequestCreate } from "@/core/data/models/payment_request";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { CardSection } from "@/packages/zarnel_ui/cards/card_section";
import { Divider } from "@/packages/zarnel_ui/divider";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { CostRow } from "../summary/payment_cost_details";
import { PaymentRequestCreateCubit } from "./payment_request_create_cubit";

/** The fee for the buyer's protection comes on top, and so do couriers whom the buyer pays. */
export function SummaryCheckoutDetails({ request }: { request: PaymentRequestCreate }) {
  const { formValues, itemBundle } = request;
  const { title, image, itemsCount } = itemBundle;
  const state = useBlocState(PaymentRequestCreateCubit);
  const { itemAmount, totalAmount, isSubmiting } = state;
  const open = () => {
    // Whoever left while the request is being sent wouldn't hear what became of it.
    if (!isSubmiting) openItemBundle(itemBundle);
  };
  const shipping = shippingOf(state);
  return (
    <CardSection title={t("payment_request_summary")}>
      <View style={styles.body}>
        <View style={styles.bundle}>
          <View style={styles.picture}>
            <BundleItemsIcon
              imageUrl={image}
              itemsCount={itemsCount}
              countFontSize={56 / 3}
              label={title}
              onTap={open}
            />
          </View>
          <ZText
            type="titleSmall"
            numberOfLines={itemsCount < 2 ? 1 : undefined}
            style={styles.title}
          >
            {title}
          </ZText>
        </View>
        <Divider />
        <CostRow label={t("order_item_price")} value={itemAmount?.amountInEuroFormatted ?? "-"} />
        {shipping && <CostRow label={t("shipping_cost")} value={shipping} />}
        <CostRow
          label={t("buyer_protection")}
          value={formValues.serviceFee.amountInEuroFormatted}
        />
        <Divider />
        <CostRow label={t("total")} value={totalAmount.amountInEuroFormatted} isTotal />
      </View>
    </CardSection>
  );
}

function shippingOf({
  deliveryMethod,
  shipmentCosts,
}: PaymentRequestCreateCubit["state"]): string | undefined {
  if (!deliveryMethod || deliveryMethod === "meetInPerson") return undefined;
  return deliveryMethod === "manualShipment"
    ? shipmentCosts?.amountInEuroFormatted
    : t("paid_by_buyer");
}

const styles = StyleSheet.create({
  body: { gap: 10, padding: 16 },
  bundle: { flexDirection: "row", alignItems: "center", gap: 12 },
  picture: { width: 56, height: 56 },
  title: { flex: 1, color: grey[800] },
});
