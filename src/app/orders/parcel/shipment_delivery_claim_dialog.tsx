import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { useCloseOverlay, useKeptOpen } from "@/packages/zarnel_ui/overlays/close_overlay";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { OrderBloc } from "../order_bloc";
import { ReadFirstDialog } from "../read_first_dialog";
import { ShipmentDeliveryClaimCubit } from "./shipment_delivery_claim_cubit";

/** The buyer has the parcel, or the seller has the one that came back. */
export function ShipmentDeliveryClaimDialog({ isReturn }: { isReturn: boolean }) {
  const create = provide(
    ShipmentDeliveryClaimCubit,
    (read) => new ShipmentDeliveryClaimCubit(read(OrderBloc), isReturn),
  );
  return (
    <Provide all={[create]}>
      <Claim isReturn={isReturn} />
    </Provide>
  );
}

function Claim({ isReturn }: { isReturn: boolean }) {
  const cubit = useBloc(ShipmentDeliveryClaimCubit);
  const isSending = useBlocState(cubit, (state) => state.isLoadInProgress);
  const close = useCloseOverlay();
  useKeptOpen(isSending);
  useBlocListener(cubit, (_, { error, claimDeliverySuccess }) => {
    if (error) tellFailure(error);
    if (!claimDeliverySuccess) return;
    const thanks = isReturn ? t("claim_return_delivery_success") : t("claim_delivery_success");
    ZarnelSnackbar.success(thanks, { durationInMs: 10_000 });
    close(true);
  });
  return (
    <ReadFirstDialog
      title={t("parcel_delivery_confirm")}
      actions={(hasRead) => [
        <ZarnelOutlinedButton
          key="exit"
          isSmall
          label={t("exit")}
          onPress={isSending ? undefined : () => close(false)}
        />,
        <ZarnelActionButton
          key="confirm"
          isSmall
          label={t("confirm_it")}
          isDisabled={!hasRead}
          isLoading={isSending}
          onPress={cubit.submit}
        />,
      ]}
    >
      <ZText>
        {isReturn ? t("claim_return_delivery_explanation_1") : t("claim_delivery_explanation_1")}
      </ZText>
      <ZText style={{ fontWeight: "700" }}>{t("claim_delivery_explanation_2")}</ZText>
    </ReadFirstDialog>
  );
}
