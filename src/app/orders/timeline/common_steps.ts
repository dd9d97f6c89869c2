import { DisputeButton } from "../dispute/dispute_button";
import { SafetyPeriodActions } from "../meeting/dispute_modal";
import type { StepLooks } from "./step_look";

/** These steps say the same to both. */
export const commonSteps = {
  SafetyPeriod: (order) => ({
    status: "created",
    title: "order_mip_safety_period",
    text: order.isFuturePaymentRelease
      ? "order_mip_safety_period_body.future_release"
      : "order_mip_safety_period_body.money_back",
    Actions: SafetyPeriodActions,
  }),
  SafetyPeriodEnded: {
    status: "finished",
    title: "order_mip_safety_period",
    text: "order_mip_safety_period_completed",
  },
  DisputePending: {
    status: "created",
    title: "order_transaction_disputed",
    text: "order_transaction_disputed_explanation",
    Actions: DisputeButton,
  },
  DisputeEnded: {
    status: "finished",
    title: "order_dispute_ended",
    text: "order_dispute_ended_explanation",
  },
  OrderUnexpectedError: {
    status: "created",
    title: "order_unexpected_error_occured",
    text: "order_unexpected_error_occured_explanation",
    Actions: DisputeButton,
  },
} satisfies StepLooks<string>;
