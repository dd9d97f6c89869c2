import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { LoadingHourglass } from "@/packages/zarnel_ui/feedback/loading_hourglass";
import {
  useCloseOverlay,
  useKeptOpen,
  useOverlayTitle,
} from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { Spoken, ZText } from "@/packages/zarnel_ui/z_text";
import { PaymentProcessingCubit } from "./payment_processing_cubit";

interface PaymentProcessingProps {
  orderId: string;
}

/** Tells what became of an order's payment, by way of the buyer's bank where that asks who is paying. */
export function PaymentProcessing({ orderId }: PaymentProcessingProps) {
  const create = provide(PaymentProcessingCubit, () => new PaymentProcessingCubit(orderId));
  return (
    <Provide all={[create]}>
      <Outcome orderId={orderId} />
    </Provide>
  );
}

/** Resolves when the sheet is closed. Where the deal stands then is the order's to tell. */
PaymentProcessing.show = async (orderId: string): Promise<void> => {
  await showZarnelModalBottomSheet(() => <PaymentProcessing orderId={orderId} />, {
    enableDrag: false,
  }).result;
};

function Outcome({ orderId }: PaymentProcessingProps) {
  const cubit = useBloc(PaymentProcessingCubit);
  const { completedPayment, errorMessage, hasFailed } = useBlocState(cubit);
  const close = useCloseOverlay();
  useKeptOpen(!completedPayment && !errorMessage);

  const askTheBank = async (url: string) => {
    await push("/payment_3ds_page", { url, orderId }).result;
    if (!cubit.isClosed) void cubit.authorizePayment({ allowRedirect: false });
  };
  useBlocListener(cubit, (_, { secureRedirectUrl }) => {
    if (secureRedirectUrl) void askTheBank(secureRedirectUrl);
  });

  if (completedPayment) {
    return (
      <Message title={t("perform_payment_success_body")}>
        <ZText type="titleSmall" style={styles.centred}>
          {t("seller_has_been_notified_to_continue_with_order")}
        </ZText>
        <ZarnelActionButton label={t("OK")} onPress={() => close(true)} />
      </Message>
    );
  }
  if (errorMessage) {
    return (
      <Message role="alert" title={hasFailed ? `${t("payment_has_failed")} 😢` : t(errorMessage)}>
        {hasFailed && (
          <ZText type="titleSmall" style={styles.centred}>
            {t(errorMessage)}
          </ZText>
        )}
        <ZarnelActionButton isCompact label={t("see_transaction")} onPress={() => close()} />
      </Message>
    );
  }
  return (
    <Message title={t("payment_is_in_progress")}>
      <LoadingHourglass />
    </Message>
  );
}

interface MessageProps {
  title: string;
  role?: "alert" | "status";
  children: ReactNode;
}

function Message({ title, role = "status", children }: MessageProps) {
  return (
    <View role={role} style={styles.message}>
      <ZText {...useOverlayTitle()} type="titleMedium" style={styles.centred}>
        {title}
      </ZText>
      <Spoken text={title} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  message: { alignItems: "center", gap: 16, padding: 24 },
  centred: { textAlign: "center" },
});
