/*
 * Draws the payment part of the order page. The cubit's whole state goes through paymentArea,
 * which names one area, and the switch draws just that. Changes in the cubit therefore move the
 * user from spinner to methods to notice without any navigation.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { RetryOnError } from "@/packages/zarnel_ui/feedback/retry_on_error";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { BoostAdsPaymentCubit } from "./boost_ads_payment_cubit";
import { paymentArea } from "./payment_area";
import type { PaymentMethodsOption } from "./payment_methods";
import { PaymentNotice } from "./payment_notice";
import { PendingPayment } from "./pending_payment";

/**
 * PendingPayment is unmounted while the "paying" area shows, so the option has to live up here.
 * Kept further down, it would fall back to "zarnelWallet" after a failed attempt.
 */
export function Paying() {
  const cubit = useBloc(BoostAdsPaymentCubit);
  const state = useBlocState(cubit);
  // The choice stays while a payment is tried.
  const [option, setOption] = useState<PaymentMethodsOption>("zarnelWallet");

  switch (paymentArea(state)) {
    case "loading":
      return <Spinner style={styles.spinner} />;
    // This area is chosen only when the error isn't undefined. The empty string is there because
    // the compiler can't follow that through paymentArea.
    case "retry":
      return (
        <RetryOnError
          message={state.paymentMethodsInitializationError ?? ""}
          onRetry={() => void cubit.initialPaymentMethods()}
        />
      );
    case "paying":
      return (
        <View style={styles.paying}>
          <Spinner />
          <ZText role="status">{t("payment_in_progress")}</ZText>
        </View>
      );
    case "atProvider":
      return <PaymentNotice status="payment_pending_provider_action" />;
    // The status is written out, since this area also stands for a payable order without a total,
    // whose own status says something else.
    case "unexpected":
      return <PaymentNotice status="unexpected_error_occured" />;
    case "methods":
      return <PendingPayment option={option} onOption={setOption} />;
    case "nothing":
      return null;
  }
}

const styles = StyleSheet.create({
  spinner: { marginTop: 40 },
  paying: { alignItems: "center", gap: 16, marginTop: 40 },
});
