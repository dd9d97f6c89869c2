import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { pushPage } from "@/app/routing/app_router";
import type { WithdrawalForm } from "@/core/data/models/withdrawals";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { EditIconButton } from "@/packages/zarnel_ui/controls/edit_icon_button";
import { Divider } from "@/packages/zarnel_ui/divider";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { AmountRow } from "./amount_row";
import { SpecifyWithdrawalAmount } from "./specify_withdrawal_amount_page";
import { UserWithdrawalOrderOverviewCubit } from "./user_withdrawal_order_overview_cubit";

export function WithdrawalOverview({ details }: { details: WithdrawalForm }) {
  const cubit = useBloc(UserWithdrawalOrderOverviewCubit);
  const { isSubmiting: isSubmitting, unreachedMinimum } = useBlocState(cubit);
  const { withdrawalTotalAmount: total, isFeeZero } = details;

  const editAmount = async () => {
    const page = pushPage<WithdrawalForm>(() => <SpecifyWithdrawalAmount quote={details} />);
    cubit.updateWithdrawalDetails(await page.result);
  };

  return (
    <View style={styles.block}>
      <View style={styles.header}>
        <View style={styles.amount}>
          <ZText>{`${t("withdrawal_amount")}:`}</ZText>
          <ZText type="titleLarge">{total.amountInEuroFormatted}</ZText>
        </View>
        <EditIconButton
          label={`${t("edit")}: ${t("withdrawal_amount")}`}
          isDisabled={isSubmitting || unreachedMinimum !== undefined}
          onTap={() => void editAmount()}
        />
      </View>
      {isFeeZero && !unreachedMinimum && (
        <ZarnelCard.warning
          text={t("withdraw_overview_policy_change", { args: [total.amountInEuroFormatted] })}
        />
      )}
      <View style={styles.costs}>
        <AmountRow label={t("withdrawal_amount")} amount={total} />
        <Divider />
        <AmountRow label={`${t("service_fee_incl_vat")}:`} amount={details.withdrawalTotalFee} />
        {!isFeeZero && <FeeDetails details={details} />}
        <Divider />
        <AmountRow
          isStrong
          label={`${t("withdrawal_receive_amount")}*`}
          amount={details.withdrawalNetAmount}
        />
      </View>
      <ZText type="bodySmall">{t("banking_fees_may_apply")}</ZText>
      <TextLink
        text={t("learn_how_fees_are_calculated")}
        alignment="flex-start"
        onTap={() => openArticle(Links.buyNowCost)}
      />
    </View>
  );
}

function FeeDetails({ details }: { details: WithdrawalForm }) {
  const commission = t("service_commission", { args: [details.withdrawalFeeRateFormatted] });
  const vat = t("vat_with_pct", { args: [details.withdrawalfeeVatRateFormatted] });
  return (
    <>
      <AmountRow isIndented label={t("remittance_charge")} amount={details.withdrawalFeeFixed} />
      <AmountRow isIndented label={commission} amount={details.withdrawalFeeCommission} />
      <AmountRow isIndented label={vat} amount={details.withdrawalFeeVatAmount} />
    </>
  );
}

const styles = StyleSheet.create({
  block: { gap: 16, padding: 16 },
  header: { flexDirection: "row", alignItems: "center", gap: 16 },
  amount: { flex: 1, gap: 4 },
  costs: { gap: 12, padding: 12, borderWidth: 1, borderColor: colors.border, borderRadius: 6 },
});
