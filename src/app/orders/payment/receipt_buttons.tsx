import { t } from "@/app/common/t";
import { AppConfigurationBloc } from "@/app/configuration/app_configuration_bloc";
import { AppRouter } from "@/app/routing/app_router";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { InfoButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import type { StepPartProps } from "../timeline/step_look";
import {
  ReceiptCubit,
  ReceiptFetched,
  ReceiptLoadFailure,
  ReceiptLoadInProgress,
} from "./receipt_cubit";

export const Receipt = (props: StepPartProps) => <Papers {...props} hasReceipt />;
export const RefundProof = (props: StepPartProps) => <Papers {...props} hasRefundProof />;
export const ReceiptAndRefundProof = (props: StepPartProps) => (
  <Papers {...props} hasReceipt hasRefundProof />
);

interface PapersProps extends StepPartProps {
  hasReceipt?: boolean;
  hasRefundProof?: boolean;
}

const Papers = (props: PapersProps) => (
  <Provide all={[provide(ReceiptCubit, () => new ReceiptCubit(props.order.id))]}>
    <PaperButtons {...props} />
  </Provide>
);

function PaperButtons({ order, role, hasReceipt, hasRefundProof }: PapersProps) {
  const cubit = useBloc(ReceiptCubit);
  const isLoading = useBlocState(cubit, (state) => state instanceof ReceiptLoadInProgress);
  // The marketplace decides which of the two gets the receipt.
  const isSellers = useBlocState(AppConfigurationBloc, (state) => state.shouldShowReceiptInSeller);
  useBlocListener(cubit, (_, state) => {
    if (state instanceof ReceiptFetched) AppRouter.openInExternalWebView(state.signedUrl);
    if (state instanceof ReceiptLoadFailure) ZarnelSnackbar.error(t("file_download.failure"));
  });
  return (
    <>
      {hasReceipt && order.hasReceipt && isSellers === (role === "seller") && (
        <InfoButton
          isFullWidth
          label={t("receipt")}
          isLoading={isLoading}
          onPress={cubit.getReceipt}
        />
      )}
      {hasRefundProof && (
        <InfoButton
          isFullWidth
          label={t("refund_proof")}
          isLoading={isLoading}
          onPress={cubit.getRefundReceipt}
        />
      )}
    </>
  );
}
