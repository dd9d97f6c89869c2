import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { tell } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { StaysOpen } from "@/app/routing/stays_open";
import { useClosePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import type { WithdrawalForm } from "@/core/data/models/withdrawals";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { Divider } from "@/packages/zarnel_ui/divider";
import { RetryPage } from "@/packages/zarnel_ui/feedback/retry_page";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { forbidScreenshots } from "@/platform/error_reporting";
import { DoubtNotice } from "../doubt_notice";
import { BatchWithdrawalSelection } from "./batch_withdrawal_selection";
import { SelectedBankAccount } from "./selected_bank_account";
import { UserWithdrawalOrderOverviewCubit } from "./user_withdrawal_order_overview_cubit";
import { WithdrawalOverview } from "./withdrawal_overview";

export function WithdrawOverviewPage() {
  useEffect(forbidScreenshots, []);
  const create = provide(
    UserWithdrawalOrderOverviewCubit,
    (read) => new UserWithdrawalOrderOverviewCubit(read(AuthenticationBloc).state.user?.id ?? ""),
  );
  return (
    <Provide all={[create]}>
      <WithdrawOverview />
    </Provide>
  );
}

function WithdrawOverview() {
  const cubit = useBloc(UserWithdrawalOrderOverviewCubit);
  const { withdrawalDetails, isFetchingFormData, chosenAccountId, signedOut } = useBlocState(cubit);
  const closePage = useClosePage();
  useBlocListener(cubit, (_, next) => {
    const { withdrawnAmount, quoteError, submissionError } = next;
    if (withdrawnAmount) {
      closePage();
      sayThatMoneyIsSent(withdrawnAmount);
    }
    if (quoteError) {
      closePage();
      tellFailure(quoteError);
    }
    if (submissionError) ZarnelSnackbar.error(t(submissionError));
  });

  const isReady = !isFetchingFormData && !signedOut;
  if (withdrawalDetails && isReady) return <Payout details={withdrawalDetails} />;
  return (
    <View style={styles.page}>
      <ZAppBar title={t("withdraw_money")} />
      {signedOut ? (
        <RetryPage
          message={signedOut.message}
          onRetry={() => void cubit.calculateWithdrawalOrder(chosenAccountId)}
        />
      ) : (
        <CentredSpinner />
      )}
    </View>
  );
}

const sayThatMoneyIsSent = ({ amountInEuroFormatted }: MoneyAmount) =>
  tell(t("payout_success_title"), t("payout_success_message", { args: [amountInEuroFormatted] }));

function Payout({ details }: { details: WithdrawalForm }) {
  const cubit = useBloc(UserWithdrawalOrderOverviewCubit);
  const state = useBlocState(cubit);
  const { isSubmiting: isSubmitting, installments, doubt, unreachedMinimum } = state;
  const { bankAccount } = details;
  return (
    <ScreenWrapperWithBottomActionButton
      title={t("withdraw_money")}
      backgroundColor={zarnelColorsPalette.white}
      label={t("withdrawal")}
      isLoading={isSubmitting}
      isDisabled={!bankAccount || unreachedMinimum !== undefined}
      onPress={() => void cubit.submitWithdrawalOrder()}
    >
      {isSubmitting && <StaysOpen />}
      <ScrollPage>
        {unreachedMinimum && (
          <ZarnelCard.warning
            text={t("balance_below_smallest_withdrawal", {
              args: [unreachedMinimum.amountInEuroFormatted],
            })}
            style={styles.notice}
          />
        )}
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
      <DoubtNotice doubt={doubt} amount={details.withdrawalTotalAmount} />
    </ScreenWrapperWithBottomActionButton>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
  notice: { margin: 16, marginBottom: 0 },
});
