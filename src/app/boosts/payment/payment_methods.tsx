/*
 * Lets the user choose between the wallet and the provider's other payment methods. The chosen
 * option is held by the caller, and only the chosen tile unfolds its body with a pay button. Both
 * bodies take what they show from the payment cubit and start the payment there, so the outcome
 * comes back as new state and not through a callback.
 */
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import type { Json } from "@/packages/record/field";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { RadioTile } from "../views/radio_tile";
import { BoostAdsPaymentCubit } from "./boost_ads_payment_cubit";

export type PaymentMethodsOption = "zarnelWallet" | "otherOptions";

/**
 * The caller must feed the value from onOption back in as option, or a tap on a tile changes
 * nothing.
 */
export interface PaymentMethodsProps {
  option: PaymentMethodsOption;
  onOption: (option: PaymentMethodsOption) => void;
}

export function PaymentMethods({ option, onOption }: PaymentMethodsProps) {
  // Both tiles get the same group value and callback. Each compares its own value with it, so one
  // tile at most is open.
  const choice = { groupValue: option, onChanged: onOption };
  return (
    <RadioGroup label={t("payment_method")} style={styles.options}>
      <RadioTile
        {...choice}
        value="zarnelWallet"
        label={
          <View style={styles.row}>
            <ZIcon icon={icons.protectedPayment} size={18} color={primary.main} />
            <ZText type="bodyLarge" style={styles.name}>
              {t("zarnel_wallet")}
            </ZText>
          </View>
        }
      >
        <WalletPaymentMethodBody />
      </RadioTile>
      <RadioTile
        {...choice}
        value="otherOptions"
        label={<ZText type="bodyLarge">{t("other_payment_methods_title")}</ZText>}
      >
        <OtherPaymentMethodBody />
      </RadioTile>
    </RadioGroup>
  );
}

function WalletPaymentMethodBody() {
  const cubit = useBloc(BoostAdsPaymentCubit);
  const { wallet, order, isCancelInProgress } = useBlocState(cubit);
  const balance = wallet?.balance;
  // A missing balance counts as 0. With a balance of 12 and a total of 15 this is false, and the
  // button is disabled and says so; with 15 and 15 it is true, as an exact match is enough.
  const isEnough = (balance?.finalCost ?? 0) >= (order.totalCost?.finalCost ?? 0);
  return (
    <View style={styles.body}>
      <ZText>
        {t(isEnough ? "payment_methods.zarnel_balance_payment" : "ad_boost_no_payment_profile")}
      </ZText>
      <ZText style={styles.bold}>
        {t("zarnel_current_balance")} {balance?.amountInEuroFormatted}
      </ZText>
      <ZarnelActionButton
        label={t(isEnough ? "pay_with_zarnel_wallet" : "insufficient_balance")}
        isDisabled={!isEnough || isCancelInProgress}
        onPress={() => void cubit.payWithWallet()}
      />
    </View>
  );
}

/**
 * The names only fill the sentence. The tap passes none of them on, since payByCard takes no
 * argument.
 */
function OtherPaymentMethodBody() {
  const cubit = useBloc(BoostAdsPaymentCubit);
  // While the order is being cancelled the button is disabled, as in the wallet's body, so that no
  // payment is started for it.
  const { paymentMethods, isCancelInProgress } = useBlocState(cubit);
  return (
    <View style={styles.body}>
      <ZText>
        {t("payment_methods.other_payment_methods", { args: [namesOf(paymentMethods)] })}
      </ZText>
      <ZarnelActionButton
        label={t("select_payment_method")}
        isDisabled={isCancelInProgress}
        onPress={() => void cubit.payByCard()}
      />
    </View>
  );
}

/** The rest of what the provider says is for its own sheet. */
function namesOf({ paymentMethods }: Json = {}): string {
  // Before the methods are loaded, or if the field isn't a list, this is empty and the result is
  // "".
  const methods: readonly Json[] = Array.isArray(paymentMethods) ? paymentMethods : [];
  // Entries without a name are dropped before joining: names "A", none and "B" give "A, B",
  // without a stray comma.
  return methods
    .map((method) => method?.name)
    .filter(Boolean)
    .join(", ");
}

const styles = StyleSheet.create({
  options: { gap: 8 },
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  name: { flexShrink: 1 },
  body: { gap: 12, padding: 12 },
  bold: { fontWeight: "700" },
});
