import { useRef } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { PaymentMethods } from "@/app/payment/methods/payment_methods";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import { CardSection } from "@/packages/zarnel_ui/cards/card_section";
import { FieldGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { useFormField } from "@/packages/zarnel_ui/inputs/form";
import type { OrderCosts } from "../order_costs";

interface Props {
  costs: OrderCosts;
  walletBalance: MoneyAmount;
  loadsSavedCards: boolean;
  isSubmitting: boolean;
}

export function PaymentSection({ costs, isSubmitting, ...choice }: Props) {
  const view = useRef<View>(null);
  const place = { value: undefined, view: () => view.current };
  useFormField({ name: "payment_method", ...place });
  useFormField({ name: "card", ...place });
  return (
    <FieldGroup ref={view} label={t("payment_method")}>
      <CardSection title={t("payment_method")}>
        <View style={styles.body}>
          <PaymentMethods
            {...choice}
            cardCovered={costs.totalCostCardCovered}
            walletCovered={costs.totalCostWalletCovered}
            isLocked={isSubmitting}
          />
        </View>
      </CardSection>
    </FieldGroup>
  );
}

const styles = StyleSheet.create({ body: { padding: 16 } });
