import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { Divider } from "@/packages/zarnel_ui/divider";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import type { OrderCosts } from "../order_costs";

interface Props {
  costs: OrderCosts;
  /** What the thing costs without the discount. */
  previousPrice: string | undefined;
  isMeeting: boolean;
  /** Off where nothing can be sent, and there is no price for that. */
  hasShipping: boolean;
}

export function PaymentCostDetails({ costs, previousPrice, isMeeting, hasShipping }: Props) {
  const { purchaseAmount, shippingCost, serviceFee, totalCost } = costs;
  return (
    <View style={styles.rows}>
      <CostRow
        label={t("price")}
        value={purchaseAmount.amountInEuroFormatted}
        previous={previousPrice}
      />
      {(isMeeting || hasShipping) && (
        <CostRow
          label={t(isMeeting ? "hand_pickup" : "shipping_cost")}
          value={shippingCost.amountInEuroFormatted}
        />
      )}
      <CostRow label={t("buyer_protection")} value={serviceFee.amountInEuroFormatted} />
      <Divider />
      <CostRow label={t("cost_total")} value={totalCost.amountInEuroFormatted} isTotal />
    </View>
  );
}

interface CostRowProps {
  label: string;
  value: string;
  previous?: string;
  isTotal?: boolean;
}

export function CostRow({ label, value, previous, isTotal = false }: CostRowProps) {
  const type = isTotal ? "titleMedium" : "bodyLarge";
  return (
    <View style={styles.row}>
      <ZText type={type} style={styles.label}>
        {label}
      </ZText>
      <View style={styles.values}>
        {previous && (
          <ZText type="bodySmall" style={styles.previous}>
            {previous}
          </ZText>
        )}
        <ZText type={type} style={styles.value}>
          {value}
        </ZText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 10 },
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", columnGap: 16 },
  label: { flexGrow: 1, flexShrink: 1 },
  values: { flexShrink: 1, marginLeft: "auto", alignItems: "flex-end" },
  value: { textAlign: "right" },
  previous: { color: grey[700], textDecorationLine: "line-through" },
});
