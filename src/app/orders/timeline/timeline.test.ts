import { expect, test } from "vitest";
import type { OpenOrderStatus, OrderStatus } from "@/core/data/models/order_status";
import { sampleOrder } from "./sample_order";
import { type Role, timelineOf } from "./timeline";

type Case = [order: string, history: string, steps: string, current: number | undefined];

function check(role: Role, [order, history, steps, current]: Case) {
  const [delivery, status = ""] = order.split(" ");
  const given = { delivery_method: delivery === "meeting" ? "MEETING" : "SHIPMENT" };
  const keys = history.split(" ").filter(Boolean);
  const timeline = timelineOf(sampleOrder(status, keys, given), role);
  const shown = timeline.steps.map(({ name, number }) => `${number} ${name}`).join(" ");
  expect([shown, timeline.current]).toEqual([steps, current]);
}

// biome-ignore format: a line for the order, one for what is shown
const buyer: Case[] = [
  ["parcel payment_requested", "",
    "1 PaymentRequestPending 2 ShipmentFuture 3 ShipmentApprovalFuture 4 PaymentReleaseFuture", 1],
  ["parcel payment_attempt_failed", "",
    "1 PaymentAttemptFailed 2 ShipmentFuture 3 ShipmentApprovalFuture 4 PaymentReleaseFuture", 1],
  ["parcel order_requested", "payment_received",
    "1 PaymentReceived 2 OrderRequested 3 ShipmentFuture 4 ShipmentApprovalFuture 5 PaymentReleaseFuture", 2],
  ["parcel shipment_requested", "payment_received order_request_approved",
    "1 PaymentReceived 2 OrderRequestApproved 3 ShipmentRequestPending 4 ShipmentApprovalFuture 5 PaymentReleaseFuture", 3],
  ["parcel shipment_creation_requested", "payment_received",
    "1 PaymentReceived 2 ShipmentCreated 3 ShipmentApprovalFuture 4 PaymentReleaseFuture", 2],
  ["parcel shipment_delivered", "payment_received shipment_delivered",
    "1 PaymentReceived 2 ShipmentDelivered 3 ShipmentApprovalPending 4 PaymentReleaseFuture", 3],
  ["meeting shipment_started", "payment_received",
    "1 PaymentReceived 2 ShipmentCreated 3 ShipmentApprovalFuture 4 PaymentReleaseFuture", 2],
  ["meeting shipment_delivered", "payment_received shipment_delivered",
    "1 PaymentReceived 2 ShipmentDelivered 3 SafetyPeriod 4 PaymentReleaseFuture", 3],
  ["meeting payment_released", "payment_received shipment_delivered shipment_approved payment_released",
    "1 PaymentReceived 2 ShipmentDelivered 3 SafetyPeriodEnded 4 PaymentReleased", 4],
  ["parcel refund_requested", "payment_received shipment_delivered refund_requested",
    "1 PaymentReceived 2 ShipmentDelivered 3 ShipmentApprovalRejected 4 RefundRequestPending 5 ReturnShipmentFuture 6 ReturnShipmentApprovalFuture 7 PartialRefundFuture", 4],
  ["parcel return_shipment_started", "payment_received shipment_delivered refund_requested refund_request_approved return_shipment_requested",
    "1 PaymentReceived 2 ShipmentDelivered 3 ShipmentApprovalRejected 4 RefundRequestApproved 5 ReturnShipmentStarted 6 ReturnShipmentApprovalFuture 7 PartialRefundFuture", 5],
  ["parcel refund_request_disputed", "payment_received shipment_delivered refund_requested refund_request_disputed",
    "1 PaymentReceived 2 ShipmentDelivered 3 ShipmentApprovalRejected 4 RefundRequestRejected 5 DisputePending", 5],
  ["meeting order_request_rejected", "payment_received order_request_rejected",
    "1 PaymentReceived 2 OrderRequestRejected 3 SafetyPeriod 4 PartialRefundFuture", 3],
  ["parcel something_new", "payment_received", "1 PaymentReceived", 1],
  ["parcel payment_received", "payment_request_expired payment_received",
    "1 PaymentRequestExpired 1 PaymentReceived", 1],
  ["parcel full_refund_issued", "order_request_rejected", "2 OrderRequestRejected", 2],
  ["parcel full_refund_issued", "refund_request_disputed refund_request_expired", "2 RefundRequestExpired", 2],
  ["parcel return_shipment_disputed", "refund_request_disputed return_shipment_disputed return_shipment_delivery_failed",
    "2 ReturnShipmentDeliveryFailed 3 DisputePending", 3],
  ["meeting payment_released", "shipment_approved shipment_creation_failed", "2 SafetyPeriodEnded 3 SafetyPeriodEnded", 3],
];

test.each(buyer)("the buyer sees %s after %j", (...row) => check("buyer", row));

// biome-ignore format: a line for the order, one for what is shown
const seller: Case[] = [
  ["parcel payment_requested", "",
    "1 PaymentRequestPending 2 ShipmentFuture 3 ShipmentApprovalFuture 4 PaymentReleaseFuture", 1],
  ["parcel payment_attempt_failed", "",
    "1 PaymentRequestPending 2 ShipmentFuture 3 ShipmentApprovalFuture 4 PaymentReleaseFuture", 1],
  ["parcel order_requested", "payment_received",
    "1 PaymentReceived 2 OrderRequested 3 ShipmentFuture 4 ShipmentApprovalFuture 5 PaymentReleaseFuture", 2],
  ["parcel shipment_requested", "payment_received order_request_approved",
    "1 PaymentReceived 2 OrderRequestApproved 3 ShipmentRequestPending 4 ShipmentApprovalFuture 5 PaymentReleaseFuture", 3],
  ["parcel shipment_requested", "payment_received",
    "1 PaymentReceived 2 ShipmentRequestPending 3 ShipmentApprovalFuture 4 PaymentReleaseFuture", 2],
  ["parcel shipment_creation_requested", "payment_received shipment_requested",
    "1 PaymentReceived 2 ShipmentCreationRequested 3 ShipmentApprovalFuture 4 PaymentReleaseFuture", undefined],
  ["parcel shipment_delivered", "payment_received shipment_requested shipment_created shipment_started shipment_delivered",
    "1 PaymentReceived 2 ShipmentDelivered 3 ShipmentApprovalPending 4 PaymentReleaseFuture", 3],
  ["meeting shipment_delivered", "payment_received order_request_approved shipment_requested shipment_created shipment_started shipment_delivered",
    "1 PaymentReceived 2 OrderRequestApproved 3 ShipmentDelivered 4 SafetyPeriod 5 PaymentReleaseFuture", 4],
  ["meeting shipment_started", "payment_received",
    "1 PaymentReceived 2 ShipmentCreated 3 ShipmentApprovalFuture 4 PaymentReleaseFuture", 2],
  ["meeting payment_released", "payment_received order_request_approved shipment_delivered shipment_approved payment_released",
    "1 PaymentReceived 2 OrderRequestApproved 3 ShipmentDelivered 4 SafetyPeriodEnded 5 PaymentReleased", undefined],
  ["parcel payment_released", "payment_received order_request_approved shipment_delivered shipment_approved payment_released",
    "1 PaymentReceived 2 OrderRequestApproved 3 ShipmentDelivered 4 ShipmentApproved 5 PaymentReleased", undefined],
  ["parcel refund_requested", "payment_received shipment_delivered refund_requested",
    "1 PaymentReceived 2 ShipmentDelivered 3 ShipmentApprovalRejected 4 RefundRequestPending 5 ReturnShipmentFuture 6 ReturnShipmentApprovalFuture 7 PartialRefundFuture", 4],
  ["parcel refund_request_disputed", "payment_received shipment_delivered refund_requested refund_request_disputed",
    "1 PaymentReceived 2 ShipmentDelivered 3 ShipmentApprovalRejected 4 RefundRequestRejected 5 DisputePending", 5],
  ["parcel return_shipment_disputed", "refund_request_disputed return_shipment_delivery_failed return_shipment_disputed",
    "2 RefundRequestRejected 3 ReturnShipmentDeliveryFailed 4 DisputePending", 4],
  ["parcel shipment_creation_expired", "payment_received shipment_requested shipment_creation_expired",
    "1 PaymentReceived 2 ShipmentRequestExpired 3 PartialRefundFuture", 2],
  ["meeting order_request_rejected", "payment_received order_request_rejected",
    "1 PaymentReceived 2 OrderRequestRejected 3 SafetyPeriod 4 PartialRefundFuture", undefined],
  ["parcel something_new", "payment_received", "1 PaymentReceived", undefined],
  ["parcel payment_received", "payment_request_expired payment_received",
    "1 PaymentRequestExpired 1 PaymentReceived", undefined],
  ["meeting payment_released", "shipment_approved shipment_creation_failed", "2 SafetyPeriodEnded 3 SafetyPeriodEnded", undefined],
  ["parcel payment_partially_received", "order_request_approved", "2 OrderRequestApproved", undefined],
];

test.each(seller)("the seller sees %s after %j", (...row) => check("seller", row));

test.each<[Role, string, string[], string]>([
  ["seller", "shipment_creation_requested", ["payment_received"], "ShipmentCreationRequested"],
  ["buyer", "payment_requested", ["payment_request_expired"], "PaymentRequestPending"],
  ["seller", "payment_released", ["payment_received", "payment_released"], "PaymentReleased"],
])("the %s's order has come in %s after %j to %s", (role, status, history, name) => {
  expect(timelineOf(sampleOrder(status, history), role).reached?.name).toBe(name);
});

/** Nobody waits at these statuses, but most leave a step behind. */
const traces: Record<Exclude<OrderStatus, OpenOrderStatus>, string> = {
  payment_request_cancelled: "PaymentRequestCancelled",
  payment_request_rejected: "PaymentRequestRejected",
  payment_request_expired: "PaymentRequestExpired",
  payment_received: "PaymentReceived",
  payment_preauthorized: "PaymentReceived",
  payment_partially_received: "",
  order_request_approved: "OrderRequestApproved",
  shipment_request_rejected: "ShipmentRequestRejected",
  shipment_request_expired: "ShipmentRequestExpired",
  shipment_expired: "",
  shipment_creation_failed: "SafetyPeriodEnded",
  shipment_approved: "SafetyPeriodEnded",
  shipment_rejected: "SafetyPeriodEnded",
  shipment_approval_expired: "ShipmentApprovalExpired",
  refund_request_approved: "RefundRequestApproved",
  refund_request_expired: "RefundRequestExpired",
  return_shipment_request_expired: "ReturnShipmentRequestExpired",
  return_shipment_delivery_failed: "ReturnShipmentDeliveryFailed",
  return_shipment_approved: "ReturnShipmentApproved",
  return_shipment_approval_expired: "ReturnShipmentApprovalExpired",
  dispute_won_by_seller: "DisputeEnded",
  dispute_won_by_buyer: "DisputeEnded",
  payment_released: "PaymentReleased",
  full_refund_issued: "FullRefundIssued",
  partial_refund_issued: "PartialRefundIssued",
  partial_payment_released: "PartialPaymentReleased",
};

test.each(Object.entries(traces))("of a meeting's %s stays %j", (status, expected) => {
  const order = sampleOrder(status, [status], { delivery_method: "MEETING" });
  for (const role of ["buyer", "seller"] as const)
    expect(
      timelineOf(order, role)
        .steps.map(({ name }) => name)
        .join(" "),
    ).toBe(expected);
});
