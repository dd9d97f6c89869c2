import { useNavigationState, useRoute } from "@react-navigation/native";
import { PaymentProcessing } from "@/app/payment/processing/payment_processing";
import { useClosePage, useReplacePage } from "@/app/routing/use_page";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { ActiveOrderException } from "@/packages/zarnel_api/api_exception";
import type { FormHandle } from "@/packages/zarnel_ui/inputs/form";
import type { AnyPayingCubit } from "../paying/paying_cubit";
import { usePaying } from "../paying/use_paying";
import type { OrderPayingState } from "./order_paying_cubit";

/** The page gives way to its order with the outcome of the payment, or when there is nothing left to pay. */
export function useOrderPaying(cubit: AnyPayingCubit, form: FormHandle, orderId: string): void {
  const close = useClosePage();
  const replace = useReplacePage();
  // Whoever came by the page's address has no order below it.
  const { key } = useRoute();
  const isOpenedOnOrder = useNavigationState(
    ({ routes }) => routes[routes.findIndex((page) => page.key === key) - 1]?.name === "/order",
  );
  const leave = (isPaid: boolean) => {
    if (isOpenedOnOrder) close(isPaid);
    else replace("/order", { orderId });
  };
  usePaying(cubit, form);
  useBlocListener(cubit, (previous: OrderPayingState, next: OrderPayingState) => {
    if (next.paymentInitiated && !previous.paymentInitiated) {
      void PaymentProcessing.show(orderId).then(() => leave(true));
    }
    const { error } = next;
    if (!error || error === previous.error) return;
    if (error instanceof ActiveOrderException && error.orderId) {
      replace("/order", { orderId: error.orderId }); // the buyer has bought the same thing there
    }
    if (error.failure.code === "order_status_precondition_failed") leave(false);
  });
}
