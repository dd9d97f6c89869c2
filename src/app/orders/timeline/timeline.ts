import type { Order } from "@/core/data/models/order";

export type Role = "buyer" | "seller";

type Row<Name extends string = string> = readonly [
  step: Name,
  belongs: (order: Order, role: Role) => boolean,
];

/** What has happened, as the order's history tells. */
const past = [
  ["PaymentRequestExpired", (order) => order.isPaymentRequestExpired],
  ["PaymentRequestCancelled", (order) => order.isPaymentRequestCancelled],
  ["PaymentRequestRejected", (order) => order.isPaymentRequestRejected],
  ["PaymentReceived", (order) => order.isPaymentReceived],
  ["OrderRequestApproved", (order) => order.isOrderRequestApproved],
  ["OrderRequestRejected", (order) => order.isOrderRequestRejected],
  ["OrderRequestExpired", (order) => order.isOrderRequestExpired],
  ["ShipmentRequestExpired", (order) => order.isShipmentRequestExpired],
  ["ShipmentRequestRejected", (order) => order.isShipmentRequestRejected],
  ["ShipmentCancelled", (order) => order.isShipmentCreationCancelled],
  ["ShipmentRejected", (order) => order.isShipmentCreationRejected],
  ["ShipmentDelivered", (order) => order.isShipmentDelivered],
  ["ShipmentDeliveryFailed", (order) => order.isShipmentDeliveryFailed],
  ["ShipmentApprovalExpired", (order) => order.isShipmentApprovalExpired],
  ["ShipmentApproved", (order) => !order.isMeeting && order.isShipmentApproved],
  ["ShipmentApprovalRejected", (order) => order.isShipmentApprovalRejected],
  ["SafetyPeriodEnded", (order) => order.isSafetyPeriodCompleted],
  ["SafetyPeriodEnded", (order) => order.isShipmentCreationFailed],
  ["RefundRequestExpired", (order) => order.isRefundRequestExpired],
  ["RefundRequestApproved", (order) => order.isRefundRequestApproved],
  [
    "RefundRequestRejected",
    (order, role) =>
      order.isRefundRequestDisputed &&
      !order.isRefundRequestExpired &&
      !(role === "buyer" && order.isReturnShipmentDeliveryFailed),
  ],
  ["ReturnShipmentRequestExpired", (order) => order.isReturnShipmentRequestExpired],
  ["ReturnShipmentDelivered", (order) => order.isReturnShipmentDelivered],
  ["ReturnShipmentDeliveryFailed", (order) => order.isReturnShipmentDeliveryFailed],
  ["ReturnShipmentApprovalExpired", (order) => order.isReturnShipmentApprovalExpired],
  ["ReturnShipmentApproved", (order) => order.isReturnShipmentApproved],
  [
    "ReturnShipmentDisputed",
    (order) => order.isReturnShipmentDisputed && !order.isReturnShipmentDeliveryFailed,
  ],
  ["DisputeEnded", (order) => order.isDisputeEnded],
  ["PartialRefundIssued", (order) => order.isPartialRefundIssued],
  ["FullRefundIssued", (order) => order.isFullRefundIssued],
  ["PaymentReleased", (order) => order.isPaymentReleased],
  ["PartialPaymentReleased", (order) => order.isPartialPaymentReleased],
] as const satisfies readonly Row[];

const hasPaymentFailed = ({ status }: Order) => status === "payment_attempt_failed";

/** What is to be done now; one of these at most. */
const current = [
  [
    "PaymentRequestPending",
    (order, role) =>
      order.isStatusPaymentRequestPending && !(role === "buyer" && hasPaymentFailed(order)),
  ],
  ["PaymentAttemptFailed", (order, role) => role === "buyer" && hasPaymentFailed(order)],
  ["OrderRequested", ({ status }) => status === "order_requested"],
  ["ShipmentRequestPending", (order) => order.isStatusShipmentRequestPending],
  [
    "ShipmentCreationRequested",
    (order, role) => role === "seller" && order.isShipmentCreationRequested,
  ],
  [
    "ShipmentCreated",
    (order, role) =>
      order.isStatusShipmentCreated ||
      (role === "buyer" && order.isShipmentCreationRequested) ||
      (order.isMeeting && order.isStatusShipmentStarted),
  ],
  ["ShipmentStarted", (order) => !order.isMeeting && order.isStatusShipmentStarted],
  ["ShipmentApprovalPending", (order) => !order.isMeeting && order.isStatusShipmentApprovalPending],
  ["SafetyPeriod", (order) => order.isMeetInPersonSafetyPeriod],
  ["RefundRequestPending", (order) => order.isStatusRefundRequestPending],
  ["ReturnShipmentRequestPending", (order) => order.isStatusReturnShipmentRequestPending],
  ["DisputePending", (order) => order.isStatusDisputePending],
  ["ReturnShipmentStarted", (order) => order.isStatusReturnShipmentStarted],
  ["ReturnShipmentApprovalPending", (order) => order.isStatusReturnShipmentApprovalPending],
  ["OrderUnexpectedError", (order) => order.isStatusUnexpectedError],
] as const satisfies readonly Row[];

/** What comes next if all goes well. */
const future = [
  ["ShipmentFuture", (order) => order.isFutureShipment],
  ["ShipmentApprovalFuture", (order) => order.isFutureShipmentApproval],
  ["ReturnShipmentFuture", (order) => order.isStatusRefundRequestPending],
  ["ReturnShipmentApprovalFuture", (order) => order.isFutureReturnShipmentApproval],
  ["PartialRefundFuture", (order) => order.isFutureRefund],
  ["PaymentReleaseFuture", (order) => order.isFuturePaymentRelease],
] as const satisfies readonly Row[];

export type StepName =
  (typeof past)[number][0] | (typeof current)[number][0] | (typeof future)[number][0];

export interface Step {
  readonly name: StepName;
  readonly number: number;
}

interface Timeline {
  readonly steps: readonly Step[];
  /** The number of the step that the order has come to, where the page should open. */
  readonly current?: number;
}

/** However the payment went, it is the first step. */
const payments: readonly StepName[] = [
  "PaymentRequestExpired",
  "PaymentRequestCancelled",
  "PaymentRequestRejected",
  "PaymentReceived",
  "PaymentRequestPending",
  "PaymentAttemptFailed",
];

/** All steps of an order as one of the two sees them. */
export function timelineOf(order: Order, role: Role): Timeline {
  let number = 1;
  const stepsOf = (rows: readonly Row<StepName>[]): Step[] =>
    rows
      .filter(([, belongs]) => belongs(order, role))
      .map(([name]) => ({ name, number: payments.includes(name) ? number : ++number }));

  const soFar = [...stepsOf(past), ...stepsOf(current)];
  const reached = number;
  return {
    steps: [...soFar, ...stepsOf(future)],
    current: role === "buyer" || order.isInProgress ? reached : undefined,
  };
}
