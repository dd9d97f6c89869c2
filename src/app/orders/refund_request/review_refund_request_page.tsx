import { StyleSheet, View } from "react-native";
import { tell } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { siteCountry } from "@/app/environment/site_country";
import { EnsurePaymentProfileLoaded } from "@/app/payment/profile/ensure_payment_profile_loaded";
import { StaysOpen } from "@/app/routing/stays_open";
import { useClosePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Order } from "@/core/data/models/order";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { Form, useForm } from "@/packages/zarnel_ui/inputs/form";
import { HorizontalStepper } from "@/packages/zarnel_ui/stepper/horizontal_stepper";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import type { OrderBloc } from "../order_bloc";
import { ApproveRefundRequestStep } from "./approve_refund_request_step";
import { RefundRequestInfoStep } from "./refund_request_info_step";
import { RejectRefundRequestStep } from "./reject_refund_request_step";
import { ReviewRefundRequestCubit } from "./review_refund_request_cubit";

interface ReviewRefundRequestPageProps {
  order: Order;
  orderBloc: OrderBloc;
}

export function ReviewRefundRequestPage({ order, orderBloc }: ReviewRefundRequestPageProps) {
  const create = provide(ReviewRefundRequestCubit, (read) => {
    const { address } = read(AuthenticationBloc).state.getUser;
    const country = siteCountry();
    return new ReviewRefundRequestCubit(orderBloc, { address, country });
  });
  return (
    <EnsurePaymentProfileLoaded createProfileIfMissing>
      {() => (
        <Provide all={[create]}>
          <ReviewRefundRequestView order={order} />
        </Provide>
      )}
    </EnsurePaymentProfileLoaded>
  );
}

function ReviewRefundRequestView({ order }: { order: Order }) {
  const cubit = useBloc(ReviewRefundRequestCubit);
  const { step, approvalPath, isLoading } = useBlocState(cubit);
  const close = useClosePage();
  const form = useForm();
  useBlocListener(cubit, (_, next) => {
    const { error, errors, refundRequestApproved, refundRequestRejected } = next;
    if (errors) form.showErrors(errors);
    if (error) {
      form.showErrors(error.failure.errors);
      tellFailure(error);
    }
    if (refundRequestApproved) {
      close();
      tell(t("refund_request_approved_title"), t("refund_request_approved_message"));
    }
    if (refundRequestRejected) {
      close();
      tell(t("refund_request_rejected_title"), t("refund_request_rejected_message"));
    }
  });
  return (
    <View style={styles.page}>
      {isLoading && <StaysOpen />}
      <ZAppBar title={t("refund_request")} />
      <Form form={form}>
        <HorizontalStepper
          currentStep={step}
          steps={[
            {
              label: t("review_refund_request"),
              state: step === 0 ? "editing" : "complete",
              content: <RefundRequestInfoStep order={order} />,
            },
            {
              label: t(approvalPath ? "accept" : "reject"),
              state: step === 0 ? "indexed" : "editing",
              content: approvalPath ? <ApproveRefundRequestStep /> : <RejectRefundRequestStep />,
            },
          ]}
          onStepTapped={(index) => index === 0 && cubit.goToFirstStep()}
          contentStyle={styles.content}
        />
      </Form>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { gap: 16, padding: 16 },
});
