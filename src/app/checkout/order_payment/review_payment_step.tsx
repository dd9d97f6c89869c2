import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { formatWhileTyping } from "@/packages/phone_number/numbering_plans";
import { RetryOnError } from "@/packages/zarnel_ui/feedback/retry_on_error";
import { LoadingLine } from "@/packages/zarnel_ui/loading_line";
import { AcceptPaymentCubit } from "./accept_payment_cubit";
import type { AcceptPaymentState } from "./accept_payment_state";
import { PaymentOverview } from "./payment_overview";
import { ShippingDetails } from "./shipping_details";

export function ReviewPaymentStep() {
  const cubit = useBloc(AcceptPaymentCubit);
  const state = useBlocState(cubit);
  const { order, paymentDetails, error, isSubmitting, shipmentDetails, fullName } = state;
  if (!paymentDetails) {
    if (!error) return <LoadingLine />;
    return (
      <RetryOnError
        message={error.failure.getError}
        onRetry={() => void cubit.createPaymentDetails()}
      />
    );
  }
  const { nationalNumber, isoCode } = shipmentDetails.phone;
  return (
    <PaymentOverview
      order={order}
      paymentDetails={paymentDetails}
      loadsSavedCards
      isSubmitting={isSubmitting}
      onPay={() => void cubit.pay()}
    >
      <ShippingDetails
        fullName={fullName}
        address={destinationOf(state)}
        phone={formatWhileTyping(nationalNumber, isoCode)}
      />
    </PaymentOverview>
  );
}

function destinationOf({ selectedBox, selectedOffice, addressFormatted }: AcceptPaymentState) {
  if (selectedBox) return `${selectedBox.addressFormatted} (${t("locker")})`;
  return selectedOffice ? `${selectedOffice.addressFormatted} (Speedy point)` : addressFormatted;
}
