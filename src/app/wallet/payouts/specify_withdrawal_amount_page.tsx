import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { useClosePage } from "@/app/routing/use_page";
import type { WithdrawalForm } from "@/core/data/models/withdrawals";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { UnauthorizedFailure } from "@/packages/zarnel_api/api_exception";
import { AmountPage } from "../amount_page";
import { SpecifyWithdrawalAmountCubit } from "./specify_withdrawal_amount_cubit";

/** The page closes with the quote for the new amount. */
export function SpecifyWithdrawalAmount({ quote }: { quote: WithdrawalForm }) {
  const create = provide(
    SpecifyWithdrawalAmountCubit,
    () => new SpecifyWithdrawalAmountCubit(quote.bankAccount?.id),
  );
  return (
    <Provide all={[create]}>
      <WithdrawalAmount quote={quote} />
    </Provide>
  );
}

function WithdrawalAmount({ quote }: { quote: WithdrawalForm }) {
  const cubit = useBloc(SpecifyWithdrawalAmountCubit);
  const { isCalculatingWithdrawal } = useBlocState(cubit);
  const closePage = useClosePage();
  useBlocListener(cubit, (_, { withdrawalDetails, error }) => {
    // Whoever has to sign in first goes on here.
    const isOver = withdrawalDetails || (error && !(error instanceof UnauthorizedFailure));
    if (isOver) closePage(withdrawalDetails);
    if (error) tellFailure(error);
  });
  return (
    <AmountPage
      title={t("withdrawal_amount")}
      question={t("how_much_to_withdraw")}
      limits={{ min: quote.withdrawalMinAmount, max: quote.withdrawalMaxAmount }}
      messages={{
        tooLittle: "transfer_cannot_be_less_than_five_euro",
        tooMuch: "transfer_amount_cannot_exceed_balance",
      }}
      isLoading={isCalculatingWithdrawal}
      onProceed={(amount) => void cubit.calculateWithdrawalDetails(amount)}
    />
  );
}
