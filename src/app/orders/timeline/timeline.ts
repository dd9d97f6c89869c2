import type { Order } from "@/core/data/models/order";
import { isOpen, type OpenOrderStatus } from "@/core/data/models/order_status";

export type Role = "buyer" | "seller";

type Row<Name extends string = string> = readonly [
  step: Name,
  belongs: (order: Order, role: Role) => boolean,
];

/** The order's history tells what has happened. */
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

/** Whoever was to meet has a time to object, whatever became of the meeting. */
const safetyPeriod = { parcel: undefined, meeting: "SafetyPeriod" } as const;

/** These steps are to be done now. Some depend on who looks, others on how the thing changes hands. */
const current = {
  payment_requested: "PaymentRequestPending",
  payment_attempt_failed: { buyer: "PaymentAttemptFailed", seller: "PaymentRequestPending" },
  payment_pending_authorization: "PaymentRequestPending",

  order_requested: "OrderRequested",
  order_request_rejected: safetyPeriod,
  order_request_expired: safetyPeriod,

  shipment_requested: "ShipmentRequestPending",
  shipment_created: "ShipmentCreated",
  shipment_creation_requested: { buyer: "ShipmentCreated", seller: "ShipmentCreationRequested" },
  shipment_creation_cancelled: safetyPeriod,
  shipment_creation_rejected: safetyPeriod,
  shipment_creation_expired: safetyPeriod,
  shipment_started: { parcel: "ShipmentStarted", meeting: "ShipmentCreated" },
  shipment_delivered: { parcel: "ShipmentApprovalPending", meeting: "SafetyPeriod" },
  shipment_delivery_failed: safetyPeriod,
  shipment_disputed: "DisputePending",

  refund_requested: "RefundRequestPending",
  refund_request_disputed: "DisputePending",

  return_shipment_requested: "ReturnShipmentRequestPending",
  return_shipment_started: "ReturnShipmentStarted",
  return_shipment_delivered: "ReturnShipmentApprovalPending",
  return_shipment_disputed: "DisputePending",

  unexpected_error_occured: "OrderUnexpectedError",
} as const satisfies Readonly<Record<OpenOrderStatus, unknown>>;

/** These steps come next if all goes well. */
const future = [
  ["ShipmentFuture", (order) => order.isFutureShipment],
  ["ShipmentApprovalFuture", (order) => order.isFutureShipmentApproval],
  ["ReturnShipmentFuture", (order) => order.isStatusRefundRequestPending],
  ["ReturnShipmentApprovalFuture", (order) => order.isFutureReturnShipmentApproval],
  ["PartialRefundFuture", (order) => order.isFutureRefund],
  ["PaymentReleaseFuture", (order) => order.isFuturePaymentRelease],
] as const satisfies readonly Row[];

type NamesIn<Row> = Row extends object ? Row[keyof Row] : Row;

export type StepName =
  | (typeof past)[number][0]
  | NonNullable<NamesIn<(typeof current)[OpenOrderStatus]>>
  | (typeof future)[number][0];

export interface Step {
  readonly name: StepName;
  readonly number: number;
}

interface Timeline {
  readonly steps: readonly Step[];
  /** The step that the order has come to. */
  readonly reached?: Step;
  /** The number of that step, where the page should open at it. */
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

function currentStep({ status, isMeeting }: Order, role: Role): StepName | undefined {
  if (!isOpen(status)) return undefined;
  const step = current[status];
  if (typeof step !== "object") return step;
  return "meeting" in step ? step[isMeeting ? "meeting" : "parcel"] : step[role];
}

export function timelineOf(order: Order, role: Role): Timeline {
  let number = 1;
  const numbered = (name: StepName): Step => ({
    name,
    number: payments.includes(name) ? number : ++number,
  });
  const stepsOf = (rows: readonly Row<StepName>[]) =>
    rows.filter(([, belongs]) => belongs(order, role)).map(([name]) => numbered(name));

  const soFar = stepsOf(past);
  const now = currentStep(order, role);
  if (now) soFar.push(numbered(now));
  const current = role === "buyer" || order.isInProgress ? number : undefined;
  return {
    steps: [...soFar, ...stepsOf(future)],
    reached: soFar.at(-1),
    current,
  };
}
