import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { pushPage } from "@/app/routing/app_router";
import type { BankAccount } from "@/core/data/models/withdrawals";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { EditIconButton } from "@/packages/zarnel_ui/controls/edit_icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { BankAccountCreationPage } from "../bank_accounts/bank_account_creation_page";
import { BankAccountPage } from "../bank_accounts/bank_account_page";
import { BankAccountNumbers } from "../bank_accounts/bank_account_tile";
import { UserWithdrawalOrderOverviewCubit } from "./user_withdrawal_order_overview_cubit";

/** Another account means another quote. */
export function SelectedBankAccount({ account }: { account: BankAccount | undefined }) {
  const cubit = useBloc(UserWithdrawalOrderOverviewCubit);
  const isSubmitting = useBlocState(cubit, ({ isSubmiting }) => isSubmiting);
  const choose = async () => {
    const page = pushPage<string>(() =>
      account ? <BankAccountPage /> : <BankAccountCreationPage />,
    );
    cubit.updateBankAccount(await page.result);
  };
  return (
    <View style={styles.block}>
      <ZText role="heading" aria-level={2} type="titleMedium">
        {t("bank_account")}
      </ZText>
      <View style={styles.account}>
        {account ? <BankAccountNumbers account={account} /> : <NoBankAccount />}
        <EditIconButton
          label={`${t("edit")}: ${t("bank_account")}`}
          isDisabled={isSubmitting}
          onTap={() => void choose()}
        />
      </View>
    </View>
  );
}

function NoBankAccount() {
  return (
    <View style={styles.none}>
      <ZIcon icon={icons.bank} size={18} color={primary.main} />
      <ZText style={styles.text}>{t("no_bank_account_added_yet")}</ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 12, padding: 16 },
  account: { flexDirection: "row", alignItems: "center", gap: 16 },
  none: { flex: 1, flexDirection: "row", alignItems: "center", gap: 12 },
  text: { flex: 1 },
});
