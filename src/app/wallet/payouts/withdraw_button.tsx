import { tell } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { PaymentProfileCubit } from "@/app/payment/profile/payment_profile_cubit";
import { push, pushPage } from "@/app/routing/app_router";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { KYCPage } from "../identity/kyc_page";
import { KycStatusValidationCubit, type PayoutRoad } from "./kyc_status_validation_cubit";

interface WithdrawButtonProps {
  hasBalance: boolean;
  /** The next payout waits for the one before. */
  isWithdrawalInProgress: boolean;
  /** Also called when nothing was paid out. */
  onWithdrawFlowEnded: () => void;
}

/** Whoever hasn't proven their identity is led there first. */
export function WithdrawButton(props: WithdrawButtonProps) {
  const create = provide(
    KycStatusValidationCubit,
    (read) => new KycStatusValidationCubit(read(PaymentProfileCubit)),
  );
  return (
    <Provide all={[create]}>
      <CheckedButton {...props} />
    </Provide>
  );
}

function CheckedButton({
  hasBalance,
  isWithdrawalInProgress,
  onWithdrawFlowEnded,
}: WithdrawButtonProps) {
  const cubit = useBloc(KycStatusValidationCubit);
  const { isKycProofLoading } = useBlocState(cubit);

  const withdraw = async () => {
    await push("/withdraw").result;
    onWithdrawFlowEnded();
  };
  const roads: Record<PayoutRoad, () => unknown> = {
    withdrawal: withdraw,
    documents: () => pushPage(() => <KYCPage />),
    waiting: sayThatDocumentsAreChecked,
  };
  useBlocListener(cubit, (_, { road, error }) => {
    if (road) roads[road]();
    if (error) tellFailure(error);
  });

  return (
    <ZarnelOutlinedButton
      label={t("wallet_payout_button_label")}
      isLoading={isKycProofLoading}
      isDisabled={!hasBalance || isWithdrawalInProgress}
      onPress={() => void cubit.getKYCStatus()}
    />
  );
}

const sayThatDocumentsAreChecked = () =>
  tell(t("kyc_documents_validating_title"), t("kyc_documents_validating_body"));
