import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { Installments } from "@/core/data/models/withdrawals";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZSwitch } from "@/packages/zarnel_ui/inputs/z_switch";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { UserWithdrawalOrderOverviewCubit } from "./user_withdrawal_order_overview_cubit";

/** Some banks charge for a large transfer, and not for several small ones. */
export function BatchWithdrawalSelection({ installments }: { installments: Installments }) {
  const cubit = useBloc(UserWithdrawalOrderOverviewCubit);
  const isOn = useBlocState(cubit, ({ hasInstallmentsOptionEnabled }) => {
    return hasInstallmentsOptionEnabled;
  });
  const { bankName, installmentChargedAmount, maxNoChargeAmount } = installments;
  const title = t(isOn ? "batch_withdrawal_on" : "batch_withdrawal_off");
  return (
    <View style={styles.block}>
      <ZSwitch
        label={title}
        value={isOn}
        onChanged={(isEnabled) => cubit.switchMultipleInstallmentsOption(isEnabled)}
      >
        <ZText type="titleSmall" style={styles.title}>
          {title}
        </ZText>
      </ZSwitch>
      <ZText>
        {t("bank_charges", { args: [bankName, installmentChargedAmount, maxNoChargeAmount] })}{" "}
        {t("activate_batch_payout", { args: [maxNoChargeAmount] })}
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8, padding: 16 },
  title: { fontWeight: "700" },
});
