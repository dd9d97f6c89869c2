import { rowFor, type Word, word } from "@/packages/record/word";

/** What comes next if all goes well: on to the seller's money, or back to the buyer's. */
export type Ahead = "shipment" | "approval" | "payout" | "return" | "refund" | "nothing";

interface Outlook {
  readonly ahead: Ahead;
  /** Somebody has yet to act. */
  readonly isInProgress: boolean;
}

/** Nobody waits at it: the order has come to its end, or moves on by itself. */
const over = { ahead: "nothing", isInProgress: false } as const;

/** All that can become of an order, as the server spells it. */
export const orderStatuses = {
  payment_requested: { ahead: "shipment", isInProgress: true },
  payment_attempt_failed: { ahead: "shipment", isInProgress: true },
  payment_pending_authorization: { ahead: "shipment", isInProgress: true },
  payment_request_cancelled: over,
  payment_request_rejected: over,
  payment_request_expired: over,
  payment_received: over,
  payment_preauthorized: over,
  payment_partially_received: over,

  order_requested: { ahead: "shipment", isInProgress: true },
  order_request_approved: over,
  order_request_rejected: { ahead: "refund", isInProgress: false },
  order_request_expired: { ahead: "refund", isInProgress: false },

  shipment_requested: { ahead: "approval", isInProgress: true },
  shipment_created: { ahead: "approval", isInProgress: true },
  shipment_creation_requested: { ahead: "approval", isInProgress: false },
  shipment_request_rejected: over,
  shipment_creation_cancelled: { ahead: "refund", isInProgress: true },
  shipment_creation_rejected: { ahead: "refund", isInProgress: true },
  shipment_expired: over,
  shipment_creation_failed: over,
  shipment_request_expired: over,
  shipment_creation_expired: { ahead: "refund", isInProgress: true },
  shipment_started: { ahead: "approval", isInProgress: true },
  shipment_delivered: { ahead: "payout", isInProgress: true },
  shipment_delivery_failed: { ahead: "refund", isInProgress: false },
  shipment_approved: over,
  shipment_rejected: over,
  shipment_approval_expired: over,
  shipment_disputed: { ahead: "nothing", isInProgress: true },

  refund_requested: { ahead: "return", isInProgress: true },
  refund_request_expired: over,
  refund_request_approved: over,
  refund_request_disputed: { ahead: "nothing", isInProgress: true },

  return_shipment_requested: { ahead: "return", isInProgress: true },
  return_shipment_request_expired: over,
  return_shipment_started: { ahead: "return", isInProgress: true },
  return_shipment_delivered: { ahead: "refund", isInProgress: true },
  return_shipment_delivery_failed: over,
  return_shipment_approved: over,
  return_shipment_approval_expired: over,
  return_shipment_disputed: { ahead: "nothing", isInProgress: true },

  unexpected_error_occured: { ahead: "nothing", isInProgress: true },
  dispute_won_by_seller: over,
  dispute_won_by_buyer: over,
  payment_released: over,
  full_refund_issued: over,
  partial_refund_issued: over,
  partial_payment_released: over,
} as const satisfies Readonly<Record<string, Outlook>>;

export type OrderStatus = keyof typeof orderStatuses;

type Outlooks = typeof orderStatuses;

/** Something is to be done, or still to come. */
export type OpenOrderStatus = {
  [Status in OrderStatus]: Outlooks[Status] extends typeof over ? never : Status;
}[OrderStatus];

export const orderStatus = () => word<OrderStatus>();

export function isOpen(status: Word<OrderStatus>): status is OpenOrderStatus {
  const outlook = rowFor(status, orderStatuses);
  return outlook !== undefined && outlook !== over;
}
