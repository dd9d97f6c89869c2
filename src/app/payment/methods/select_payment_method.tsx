import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { AppConfigurationBloc } from "@/app/configuration/app_configuration_bloc";
import { PaymentMethodDetails } from "@/core/data/models/payment_method";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { CreditCardCreationForm } from "./credit_card_creation_form";
import { PaymentMethodTile } from "./payment_method_tile";
import { PaymentMethodsCubit } from "./payment_methods_cubit";

export function SelectPaymentMethod() {
  const { cardDetails, showValidationError } = useBlocState(PaymentMethodsCubit);
  const isPaypalOffered = useBlocState(
    AppConfigurationBloc,
    (state) => state.isPaypalEscrowEnabled,
  );

  return (
    <View style={styles.choice}>
      <RadioGroup label={t("payment_method")}>
        {cardDetails.map(({ id, alias }) => (
          <PaymentMethodTile
            key={id}
            method={PaymentMethodDetails.card(id)}
            label={alias}
            logos={brandsOf(alias)}
          />
        ))}
        <PaymentMethodTile
          method={PaymentMethodDetails.newCard}
          label={t("payment_with_other_card")}
          logos={["visa", "mastercard"]}
        >
          <CreditCardCreationForm />
        </PaymentMethodTile>
        {isPaypalOffered && (
          <PaymentMethodTile
            method={PaymentMethodDetails.paypal}
            label={t("pay_with_paypal")}
            logos={["paypal"]}
          />
        )}
      </RadioGroup>
      {showValidationError && <ZarnelCard.error role="alert" text={t("payment_method_required")} />}
    </View>
  );
}

/** The first digit of a card's number tells its brand. */
function brandsOf(alias: string) {
  if (alias.startsWith("5")) return ["mastercard"] as const;
  return alias.startsWith("4") ? (["visa"] as const) : [];
}

const styles = StyleSheet.create({ choice: { gap: 12 } });
