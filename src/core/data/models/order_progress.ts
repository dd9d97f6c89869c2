import { bool, mapOf } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { rowFor } from "@/packages/record/word";
import { DeliveryMethod, deliveryMethod } from "./delivery_method";
import { type Ahead, type OrderStatus, orderStatus, orderStatuses } from "./order_status";

/** Where an order stands, and what it has been through. */
export class OrderProgress extends record({
  status: orderStatus(),
  /** Its keys are what has happened; the values say nothing. Ask `had`. */
  statusHistory: mapOf(bool()).or({}),
  deliveryMethod: deliveryMethod(),
}) {
  private is(...any: readonly OrderStatus[]): boolean {
    return any.some((status) => status === this.status);
  }

  had(...any: readonly OrderStatus[]): boolean {
    return any.some((status) => status in this.statusHistory);
  }

  private isAhead(...any: readonly Ahead[]): boolean {
    return any.some((each) => each === rowFor(this.status, orderStatuses)?.ahead);
  }

  get isMeeting(): boolean {
    return this.deliveryMethod === DeliveryMethod.meeting;
  }

  /** This version of the app can't tell what to do now. */
  get isUnsupportedStatusInTransaction(): boolean {
    return rowFor(this.status, orderStatuses) === undefined;
  }

  // These tell what is to be done now.

  get isStatusPaymentRequestPending(): boolean {
    return this.is("payment_requested", "payment_pending_authorization", "payment_attempt_failed");
  }
  get isStatusShipmentRequestPending(): boolean {
    return this.is("shipment_requested");
  }
  get isStatusShipmentCreated(): boolean {
    return this.is("shipment_created");
  }
  get isShipmentCreationRequested(): boolean {
    return this.is("shipment_creation_requested");
  }
  get isStatusShipmentStarted(): boolean {
    return this.is("shipment_started");
  }
  /** The buyer is to say whether the item is as promised. */
  get isStatusShipmentApprovalPending(): boolean {
    return this.is("shipment_delivered");
  }
  get isStatusShipmentDeliveryFailed(): boolean {
    return this.is("shipment_delivery_failed");
  }
  get isStatusShipmentCreationExpired(): boolean {
    return this.is("shipment_creation_expired");
  }
  get isStatusShipmentCreationRejected(): boolean {
    return this.is("shipment_creation_rejected");
  }
  get isStatusShipmentCreationCancelled(): boolean {
    return this.is("shipment_creation_cancelled");
  }
  get isStatusRefundRequestPending(): boolean {
    return this.is("refund_requested");
  }
  get isStatusReturnShipmentRequestPending(): boolean {
    return this.is("return_shipment_requested");
  }
  get isStatusReturnShipmentStarted(): boolean {
    return this.is("return_shipment_started");
  }
  /** The seller is to say whether the item came back as it was. */
  get isStatusReturnShipmentApprovalPending(): boolean {
    return this.is("return_shipment_delivered");
  }
  get isStatusDisputePending(): boolean {
    return this.is("refund_request_disputed", "return_shipment_disputed", "shipment_disputed");
  }
  get isStatusUnexpectedError(): boolean {
    return this.is("unexpected_error_occured");
  }

  // These tell what has happened.

  get isPaymentRequestCancelled(): boolean {
    return this.had("payment_request_cancelled");
  }
  get isPaymentRequestRejected(): boolean {
    return this.had("payment_request_rejected");
  }
  get isPaymentRequestExpired(): boolean {
    return this.had("payment_request_expired");
  }
  get isPaymentReceived(): boolean {
    return this.had("payment_received", "payment_preauthorized");
  }
  get isPaymentReleased(): boolean {
    return this.had("payment_released");
  }
  get isPartialPaymentReleased(): boolean {
    return this.had("partial_payment_released");
  }
  get isOrderRequestApproved(): boolean {
    return this.had("order_request_approved");
  }
  get isOrderRequestRejected(): boolean {
    return this.had("order_request_rejected");
  }
  get isOrderRequestExpired(): boolean {
    return this.had("order_request_expired");
  }
  get isShipmentRequestRejected(): boolean {
    return this.had("shipment_request_rejected");
  }
  get isShipmentRequestExpired(): boolean {
    return this.had("shipment_request_expired", "shipment_creation_expired");
  }
  get isShipmentCreationCancelled(): boolean {
    return this.had("shipment_creation_cancelled");
  }
  get isShipmentCreationRejected(): boolean {
    return this.had("shipment_creation_rejected");
  }
  get isShipmentCreationFailed(): boolean {
    return this.had("shipment_creation_failed");
  }
  get isShipmentDelivered(): boolean {
    return this.had("shipment_delivered");
  }
  get isShipmentDeliveryFailed(): boolean {
    return this.had("shipment_delivery_failed");
  }
  get isShipmentApproved(): boolean {
    return this.had("shipment_approved");
  }
  /** Who isn't content with an item asks for a refund. */
  get isShipmentApprovalRejected(): boolean {
    return this.had("refund_requested");
  }
  get isShipmentApprovalExpired(): boolean {
    return this.had("shipment_approval_expired");
  }
  get isRefundRequestApproved(): boolean {
    return this.had("refund_request_approved");
  }
  get isRefundRequestExpired(): boolean {
    return this.had("refund_request_expired");
  }
  get isRefundRequestDisputed(): boolean {
    return this.had("refund_request_disputed");
  }
  get isReturnShipmentRequestExpired(): boolean {
    return this.had("return_shipment_request_expired");
  }
  get isReturnShipmentDelivered(): boolean {
    return this.had("return_shipment_delivered");
  }
  get isReturnShipmentDeliveryFailed(): boolean {
    return this.had("return_shipment_delivery_failed");
  }
  get isReturnShipmentApproved(): boolean {
    return this.had("return_shipment_approved");
  }
  get isReturnShipmentApprovalExpired(): boolean {
    return this.had("return_shipment_approval_expired");
  }
  get isReturnShipmentDisputed(): boolean {
    return this.had("return_shipment_disputed");
  }
  get isFullRefundIssued(): boolean {
    return this.had("full_refund_issued");
  }
  get isPartialRefundIssued(): boolean {
    return this.had("partial_refund_issued");
  }
  get isDisputeEnded(): boolean {
    return this.had("dispute_won_by_seller", "dispute_won_by_buyer");
  }

  // These tell what may still come.

  get isFutureShipment(): boolean {
    return this.isAhead("shipment");
  }
  get isFutureShipmentApproval(): boolean {
    return this.isAhead("shipment", "approval");
  }
  get isFuturePaymentRelease(): boolean {
    return this.isAhead("shipment", "approval", "payout");
  }
  get isFutureReturnShipmentApproval(): boolean {
    return this.isAhead("return");
  }
  get isFutureRefund(): boolean {
    return this.isAhead("return", "refund");
  }

  get isMeetInPersonSafetyPeriod(): boolean {
    return (
      this.isMeeting &&
      this.is(
        "shipment_creation_cancelled",
        "shipment_creation_rejected",
        "shipment_creation_expired",
        "shipment_delivered",
        "shipment_delivery_failed",
        "order_request_rejected",
        "order_request_expired",
      )
    );
  }
  get isSafetyPeriodCompleted(): boolean {
    return this.isMeeting && this.had("shipment_approved", "shipment_rejected");
  }

  /** Somebody has yet to act. */
  get isInProgress(): boolean {
    return rowFor(this.status, orderStatuses)?.isInProgress ?? false;
  }
}
