/*
 * Describes the life of an order as data: one table of states for shipments and one for meetings.
 * A state either leads on at once, or waits for a move by somebody entitled to it or for its
 * deadline. Both tables start from the same states of payment, request and ending, and add their
 * own way of handing the thing over. Whatever happens in between, an order that was paid ends as
 * released, fully refunded or partially refunded, unless it stays in a dispute or in a meeting
 * that nobody concludes.
 */
import type { Span } from "./clock.ts";
import type { Order } from "./orders.ts";

export type Role = "buyer" | "seller";

/**
 * The target is the key of a state in the same table. It is a plain string, so the compiler
 * doesn't notice a misspelt one, but the test of the tables does.
 */
interface Move {
  by: Role | "either" | "courier" | "payment provider" | "staff";
  to: string;
}

/** How long each step may take, under the names that answers use. */
export const durations = {
  days: {
    payment_request: 3,
    order_request: 2,
    shipment_request: 5,
    shipment_delivery: 15,
    shipment_approval: 2,
    meeting: 7,
    meeting_dispute_period: 2,
    refund_request: 3,
    return_shipment_request: 5,
    return_shipment_delivery: 15,
    return_shipment_approval: 2,
  },
  minutes: { ongoing_meeting: 15 },
};

/**
 * All fields are optional, and their absence has a meaning: a state with neither a lead, moves nor
 * a deadline, such as "full_refund_issued", is final.
 */
export interface OrderState {
  /** The order goes there at once, so that nobody finds it in this state. */
  leadsTo?: string | ((order: Order) => string);
  /** Moves of the two partners have the name of their endpoint below "/payments/orders/{id}/". */
  moves?: Record<string, Move>;
  /** The order goes there, if anywhere, when nobody moved it in time. */
  expires?: { in: Span; to?: string };
  /** These have to do something now. */
  callsOn?: Role[];
  /** The API's kind of message that the conversation gets; "*" is the role of who moved it here. */
  message?: { type: string; from: Role | "*" };
}

type States = Record<string, OrderState>;

/**
 * The mover is fixed first and the target given later, which keeps the tables short:
 * by("buyer")("shipment_approved") gives { by: "buyer", to: "shipment_approved" }.
 */
const by =
  (mover: Move["by"]) =>
  (to: string): Move => ({ by: mover, to });
const [buyer, seller, either] = [by("buyer"), by("seller"), by("either")];
const [courier, provider, staff] = [by("courier"), by("payment provider"), by("staff")];

/**
 * The step has to be a key of the days above, so after("order_request", "order_request_expired")
 * gives two days and that target.
 */
const after = (step: keyof typeof durations.days, to: string) => ({
  in: { days: durations.days[step] },
  to,
});

/**
 * Three statuses share this, so a payment that failed or awaits authorization can still be paid,
 * rejected or cancelled. The message is added to "payment_requested" alone, which keeps a failed
 * attempt from announcing the request again.
 */
const unpaid: OrderState = {
  callsOn: ["buyer"],
  moves: {
    pay: provider("payment_received"),
    "ask-to-confirm": provider("payment_pending_authorization"),
    refuse: provider("payment_attempt_failed"),
    "payment-request/reject": buyer("payment_request_rejected"),
    "payment-request/cancel": seller("payment_request_cancelled"),
  },
  expires: after("payment_request", "payment_request_expired"),
};

/** A seller who asked for the payment needn't accept the order any more. */
const paid = (accepted: string): OrderState => ({
  // For a shipment, an order that was asked for goes straight to "shipment_requested", while any
  // other first waits in "order_requested" for the seller.
  leadsTo: ({ isAskedFor }) => (isAskedFor ? accepted : "order_requested"),
});

/**
 * These three pass an order on to its ending. The status before it still tells the reason, as
 * "shipment_request_expired" does on the way to the full refund.
 */
const refunded: OrderState = { leadsTo: "full_refund_issued" };
const returned: OrderState = { leadsTo: "partial_refund_issued" };
const sold: OrderState = { leadsTo: "payment_released" };

/**
 * There is no deadline here, so the order stays until the staff decide.
 */
const disputed: OrderState = {
  moves: {
    "decide-for-seller": staff("dispute_won_by_seller"),
    "decide-for-buyer": staff("dispute_won_by_buyer"),
  },
};

/** This is the same however the thing changes hands. */
const purchase: States = {
  payment_requested: { ...unpaid, message: { type: "payment_request", from: "seller" } },
  payment_pending_authorization: unpaid,
  payment_attempt_failed: unpaid,
  payment_request_rejected: {},
  payment_request_cancelled: {},
  payment_request_expired: {},

  order_requested: {
    callsOn: ["seller"],
    moves: {
      "order-request/approve": seller("order_request_approved"),
      "order-request/reject": seller("order_request_rejected"),
    },
    expires: after("order_request", "order_request_expired"),
    message: { type: "order_requested", from: "buyer" },
  },

  dispute_won_by_seller: sold,
  dispute_won_by_buyer: refunded,

  payment_released: {
    callsOn: ["buyer", "seller"],
    message: { type: "user_review_request", from: "seller" },
  },
  full_refund_issued: {},
  partial_refund_issued: {},
};

/**
 * With a voucher the parcel waits in "shipment_created" to be collected; without one it counts as
 * started at once. Who loses by silence changes on the way. Until the delivery a missed deadline
 * refunds the buyer, and after it two days without an answer release the money to the seller. A
 * refund request that the seller ignores becomes a dispute. Once a return is agreed on, a buyer
 * who doesn't send it loses the refund, a return that doesn't arrive is disputed, and a seller who
 * doesn't answer its arrival accepts it.
 */
const shipment: States = {
  ...purchase,
  payment_received: paid("shipment_requested"),
  order_request_approved: { leadsTo: "shipment_requested" },
  order_request_rejected: refunded,
  order_request_expired: refunded,

  shipment_requested: {
    callsOn: ["seller"],
    moves: {
      "parcels/issue-voucher": seller("shipment_created"),
      "parcels/ship": seller("shipment_started"),
      "shipment-request/reject": seller("shipment_request_rejected"),
    },
    expires: after("shipment_request", "shipment_request_expired"),
    message: { type: "shipment_request", from: "buyer" },
  },
  shipment_request_rejected: refunded,
  shipment_request_expired: refunded,

  shipment_created: {
    callsOn: ["seller"],
    moves: {
      collect: courier("shipment_started"),
      "shipment-voucher/cancel": seller("shipment_creation_cancelled"),
    },
    expires: after("shipment_request", "shipment_creation_expired"),
  },
  shipment_creation_cancelled: refunded,
  shipment_creation_expired: refunded,

  shipment_started: {
    moves: {
      deliver: courier("shipment_delivered"),
      "shipment/claim": buyer("shipment_delivered"),
    },
    expires: after("shipment_delivery", "shipment_delivery_failed"),
  },
  shipment_delivery_failed: refunded,

  shipment_delivered: {
    callsOn: ["buyer"],
    moves: {
      "shipment/approve": buyer("shipment_approved"),
      "shipment/reject": buyer("refund_requested"),
    },
    expires: after("shipment_approval", "shipment_approval_expired"),
    message: { type: "shipment_delivered", from: "buyer" },
  },
  shipment_approved: sold,
  shipment_approval_expired: sold,

  refund_requested: {
    callsOn: ["seller"],
    moves: {
      "refund-request/approve": seller("refund_request_approved"),
      "refund-request/reject": seller("refund_request_disputed"),
    },
    expires: after("refund_request", "refund_request_expired"),
    message: { type: "refund_request", from: "buyer" },
  },
  refund_request_approved: { leadsTo: "return_shipment_requested" },
  refund_request_expired: { leadsTo: "refund_request_disputed" },
  refund_request_disputed: disputed,

  return_shipment_requested: {
    callsOn: ["buyer"],
    moves: { "return-parcels/ship": buyer("return_shipment_started") },
    expires: after("return_shipment_request", "return_shipment_request_expired"),
    message: { type: "return_shipment_request", from: "seller" },
  },
  return_shipment_request_expired: sold,

  return_shipment_started: {
    moves: {
      deliver: courier("return_shipment_delivered"),
      "return/claim": seller("return_shipment_delivered"),
    },
    expires: after("return_shipment_delivery", "return_shipment_delivery_failed"),
  },
  return_shipment_delivery_failed: { leadsTo: "return_shipment_disputed" },

  return_shipment_delivered: {
    callsOn: ["seller"],
    moves: {
      "return/approve": seller("return_shipment_approved"),
      "return/dispute": seller("return_shipment_disputed"),
    },
    expires: after("return_shipment_approval", "return_shipment_approval_expired"),
    message: { type: "return_shipment_delivered", from: "seller" },
  },
  return_shipment_approved: returned,
  return_shipment_approval_expired: returned,
  return_shipment_disputed: disputed,
};

/** After a meeting, or without one, the money waits a little in case somebody disagrees. */
const safetyPeriod = (to: string): OrderState => ({
  callsOn: ["buyer", "seller"],
  moves: { "meeting-dispute": either("shipment_disputed") },
  expires: after("meeting_dispute_period", to),
});

/**
 * Unlike with a shipment, refusals and failures don't refund at once: they pass through a safety
 * period in which either partner can open a dispute. If nobody starts the meeting, seven days lead
 * to "shipment_creation_expired", two more to "shipment_creation_failed", and that to the full
 * refund. An approved item waits two days in the same way before it counts as sold. The keys of
 * the shipment table are reused with other moves, so a status has to be read together with the
 * delivery of its order.
 */
const meeting: States = {
  ...purchase,
  payment_received: paid("shipment_created"),
  order_request_approved: { leadsTo: "shipment_created" },
  order_request_rejected: safetyPeriod("shipment_creation_failed"),
  order_request_expired: safetyPeriod("shipment_creation_failed"),

  shipment_created: {
    callsOn: ["buyer", "seller"],
    moves: {
      "meeting/start": seller("shipment_started"),
      "meeting/cancel": seller("shipment_creation_cancelled"),
      "meeting/reject": buyer("shipment_creation_rejected"),
    },
    expires: after("meeting", "shipment_creation_expired"),
    message: { type: "meeting_created", from: "buyer" },
  },
  shipment_creation_cancelled: {
    ...safetyPeriod("shipment_creation_failed"),
    message: { type: "meeting_cancelled_by_seller", from: "seller" },
  },
  shipment_creation_rejected: {
    ...safetyPeriod("shipment_creation_failed"),
    message: { type: "meeting_rejected_by_buyer", from: "buyer" },
  },
  shipment_creation_expired: safetyPeriod("shipment_creation_failed"),
  shipment_creation_failed: refunded,

  shipment_started: {
    callsOn: ["buyer"],
    moves: {
      "meeting/restart": seller("shipment_started"),
      "meeting-item/approve": buyer("shipment_delivered"),
      "meeting-item/reject": buyer("shipment_delivery_failed"),
    },
    // When time is up the seller may give more of it.
    expires: { in: { minutes: durations.minutes.ongoing_meeting } },
    message: { type: "meeting_started", from: "seller" },
  },
  shipment_delivered: {
    ...safetyPeriod("shipment_approved"),
    message: { type: "meeting_item_approved", from: "buyer" },
  },
  shipment_approved: sold,
  shipment_delivery_failed: {
    ...safetyPeriod("shipment_rejected"),
    message: { type: "meeting_item_rejected", from: "buyer" },
  },
  shipment_rejected: refunded,
  shipment_disputed: { ...disputed, message: { type: "meeting_disputed_by_*", from: "*" } },
};

/**
 * What can become of an order, by the way in which the thing changes hands: for each status who
 * moves it on, and where to. All endpoints and deadlines of orders are moves of these tables.
 */
export const orderStates = { SHIPMENT: shipment, MEETING: meeting };
