/*
 * Shows what a user can do with an order that is still to be paid: read why it is open, choose a
 * way to pay, or cancel it. The status and the right to cancel come from the order in the cubit's
 * state, while the chosen method is passed through from the parent.
 */
import { StyleSheet } from "react-native";
import { ask } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { underlined } from "@/packages/zarnel_ui/buttons/text_links";
import { icons } from "@/packages/zarnel_ui/icons";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { Section } from "../views/section";
import { BoostAdsPaymentCubit } from "./boost_ads_payment_cubit";
import { PaymentMethods, type PaymentMethodsProps } from "./payment_methods";
import { PaymentNotice } from "./payment_notice";

export function PendingPayment(choice: PaymentMethodsProps) {
  const { status, canBeCancelled } = useBlocState(BoostAdsPaymentCubit, (state) => state.order);
  return (
    <Section title={t("payment_method")}>
      <PaymentNotice status={status} />
      <PaymentMethods {...choice} />
      {canBeCancelled && <CancelButton />}
    </Section>
  );
}

/**
 * Cancelling takes two steps, a question and then the cubit's request. Its progress comes back
 * through isCancelInProgress, which also disables the pay buttons.
 */
function CancelButton() {
  const cubit = useBloc(BoostAdsPaymentCubit);
  const isCancelling = useBlocState(cubit, (state) => state.isCancelInProgress);
  const cancel = async () => {
    const isSure = await ask({ content: t("are_you_sure_cancel_boost") });
    // The dialog can stay open for long, and the cubit may be closed by the time it is answered,
    // so that is checked after the wait.
    if (isSure && !cubit.isClosed) void cubit.cancelOrder();
  };
  // Being disabled while cancelling keeps a second tap from asking the question again.
  return (
    <Tappable
      role="button"
      aria-busy={isCancelling}
      disabled={isCancelling}
      onPress={cancel}
      style={styles.cancel}
    >
      {isCancelling ? (
        <Spinner size={16} color={grey[700]} />
      ) : (
        <ZIcon icon={icons.cross} size={16} color={grey[700]} />
      )}
      <ZText style={styles.label}>{t("cancel_boost_payment")}</ZText>
    </Tappable>
  );
}

const styles = StyleSheet.create({
  cancel: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "center",
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 12,
  },
  label: { ...underlined, flexShrink: 1, color: grey[700] },
});
