import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { tell } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { StaysOpen } from "@/app/routing/stays_open";
import { useClosePage } from "@/app/routing/use_page";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import type { WithdrawalForm } from "@/core/data/models/withdrawals";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { Divider } from "@/packages/zarnel_ui/divider";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { forbidScreenshots } from "@/platform/error_reporting";
import { BatchWithdrawalSelection } from "./batch_withdrawal_selection";
import { SelectedBankAccount } from "./selected_bank_account";
import { UserWithdrawalOrderOverviewCubit } from "./user_withdrawal_order_overview_cubit";
import { WithdrawalOverview } from "./withdrawal_overview";

/** A payout with its costs, to be changed and sent. */
export function WithdrawOverviewPage() {
  useEffect(forbidScreenshots, []);
  const create = provide(
    UserWithdrawalOrderOverviewCubit,
    () => new UserWithdrawalOrderOverviewCubit(),
  );
  return (
    <Provide all={[create]}>
      <WithdrawOverview />
    </Provide>
  );
}

function WithdrawOverview() {
  const { withdrawalDetails, isFetchingFormData } = useBlocState(UserWithdrawalOrderOverviewCubit);
  const closePage = useClosePage();
  useBlocListener(UserWithdrawalOrderOverviewCubit, (previous, next) => {
    const { withdrawnAmount, quoteError, submissionError, isOutcomeUnknown } = next;
    if (withdrawnAmount && !previous.withdrawnAmount) {
      closePage();
      sayThatMoneyIsSent(withdrawnAmount);
    }
    if (quoteError && quoteError !== previous.quoteError) {
      closePage();
      tellFailure(quoteError);
    }
    if (isOutcomeUnknown && !previous.isOutcomeUnknown) {
      ZarnelSnackbar.alert(t("money_outcome_unknown"));
    }
    if (submissionError && !previous.submissionError) ZarnelSnackbar.error(t(submissionError));
  });

  if (withdrawalDetails && !isFetchingFormData) return <Payout details={withdrawalDetails} />;
  return (
    <View style={styles.page}>
      <ZAppBar title={t("withdraw_money")} />
      <CentredSpinner />
    </View>
  );
}

const sayThatMoneyIsSent = ({ amountInEuroFormatted }: MoneyAmount) =>
  tell(t("payout_success_title"), t("payout_success_message", { args: [amountInEuroFormatted] }));

function Payout({ details }: { details: WithdrawalForm }) {
  const cubit = useBloc(UserWithdrawalOrderOverviewCubit);
  const { isSubmiting: isSubmitting, installments } = useBlocState(cubit);
  const { bankAccount } = details;
  return (
    <ScreenWrapperWithBottomActionButton
      title={t("withdraw_money")}
      backgroundColor={zarnelColorsPalette.white}
      label={t("withdrawal")}
      isLoading={isSubmitting}
      isDisabled={!bankAccount}
      onPress={() => void cubit.submitWithdrawalOrder()}
    >
      {isSubmitting && <StaysOpen />}
      <ScrollPage>
        <WithdrawalOverview details={details} />
        <Divider />
        <SelectedBankAccount account={bankAccount} />
        {installments && (
          <>
            <Divider />
            <BatchWithdrawalSelection installments={installments} />
          </>
        )}
      </ScrollPage>
    </ScreenWrapperWithBottomActionButton>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
});
