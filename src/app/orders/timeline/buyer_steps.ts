import { t } from "@/app/common/t";
import type { Order } from "@/core/data/models/order";
import { formatDate } from "@/packages/localization/format_date";
import { spanText } from "../deadline_text";
import { BuyerMeeting, BuyerMeetingAhead, BuyerNeedsPhone } from "../meeting/buyer_meeting";
import {
  ExpectedParcelButtons,
  ParcelButton,
  ReturnParcelButton,
  ReviewParcelButton,
} from "../parcel/parcel_buttons";
import { SendBackButton } from "../parcel/ship_buttons";
import { PayButtons, RetryPaymentButtons } from "../payment/pay_buttons";
import { PaymentDetailsButton } from "../payment/payment_info_modal";
import { Receipt, ReceiptAndRefundProof, RefundProof } from "../payment/receipt_buttons";
import { RefundRequestButton } from "../refund_request/refund_request_buttons";
import { commonSteps } from "./common_steps";
import { type StepLook, type StepLooks, unlessMeeting } from "./step_look";
import type { StepName } from "./timeline";

const refundDate = ({ refundedAt }: Order) => refundedAt && formatDate(refundedAt, "dd/MM/yyyy");
const totalCost = (order: Order) => order.totalCost.amountInEuroFormatted;
const toPay = (order: Order) => [totalCost(order), order.courier?.name || t("can_pickup")];

const waitsForShipment: StepLook = {
  status: "created",
  title: "order_wait_for_shipment",
  text: "order_wait_for_shipment_buyer_explanation",
  deadline: "order_shipment_expiration_buyer_warning",
};

export const buyerSteps: StepLooks<Exclude<StepName, "ShipmentCreationRequested">> = {
  ...commonSteps,

  PaymentRequestPending: (order) => ({
    status: "created",
    title: "order_payment_pay",
    text: "order_pay_buyer_explanation",
    args: toPay(order),
    deadline: "order_payment_request_expiration_warning",
    Actions: PayButtons,
  }),
  PaymentAttemptFailed: (order) => ({
    status: "created",
    title: "order_payment_pay",
    text: "order_pay_failed_buyer_explanation",
    args: toPay(order),
    deadline: "order_payment_request_expiration_warning",
    Actions: RetryPaymentButtons,
  }),
  PaymentRequestExpired: {
    status: "failed",
    title: "order_payment_request_expired",
    text: "order_payment_request_expired_buyer_explanation",
  },
  PaymentRequestCancelled: {
    status: "failed",
    title: "order_payment_request_canceled",
    text: "order_payment_request_cancelled_buyer_explanation",
  },
  PaymentRequestRejected: {
    status: "failed",
    title: "order_payment_request_rejected",
    text: "order_payment_request_rejected_buyer_explanation",
  },
  PaymentReceived: (order) => ({
    status: "finished",
    title: "order_payment_completed",
    text: "order_payment_completed_buyer_explanation",
    args: [totalCost(order)],
    isWarning: !order.isPaymentReleased,
    Actions: PaymentDetailsButton,
  }),

  OrderRequested: {
    status: "created",
    title: "order_transaction_acceptance_buyer",
    text: "order_transaction_acceptance_body_buyer",
    deadline: "order_requested_expiration_buyer_warning",
  },
  OrderRequestApproved: {
    status: "finished",
    title: "order_request_accepted_buyer",
    text: "order_request_accepted_body_buyer",
  },
  OrderRequestRejected: {
    status: "failed",
    title: "order_request_rejected_buyer",
    text: "order_request_rejected_body_buyer",
  },
  OrderRequestExpired: {
    status: "failed",
    title: "order_request_expired_buyer",
    text: "order_request_expired_body_buyer",
  },

  ShipmentRequestPending: waitsForShipment,
  ShipmentCreated: (order) => {
    if (!order.isMeeting) return waitsForShipment;
    return order.isStatusShipmentStarted
      ? {
          status: "created",
          title: "order_mip_meet_in_person_in_progress",
          text: "mip_shipment_started_buyer_explanation",
          args: [
            spanText("minutes", order.expirationDurations?.minutes.ongoingMeeting),
            order.seller.name,
          ],
          Actions: BuyerMeeting,
        }
      : {
          status: "created",
          title: "order_mip_ship_parcel",
          text: "mip_shipment_created_buyer_explanation",
          Notice: BuyerNeedsPhone,
          deadline: "order_mip_created_expiration_buyer_warning",
          Actions: BuyerMeetingAhead,
        };
  },
  ShipmentStarted: {
    status: "created",
    title: "order_shipment_started",
    text: "order_shipment_started_buyer_explanation",
    Actions: ExpectedParcelButtons,
  },
  ShipmentRequestExpired: unlessMeeting(
    {
      status: "failed",
      title: "order_shipment_request_expired",
      text: "order_shipment_request_expired_buyer_explanation",
    },
    {
      title: "order_mip_shipment_creation_expired",
      text: "order_mip_shipment_creation_expired_buyer_explanation",
    },
  ),
  ShipmentRequestRejected: {
    status: "failed",
    title: "order_shipment_request_rejected",
    text: "order_shipment_request_rejected_buyer_explanation",
  },
  ShipmentCancelled: unlessMeeting(
    {
      status: "failed",
      title: "order_shipment_request_rejected",
      text: "order_shipment_request_rejected_buyer_explanation",
    },
    { title: "order_mip_shipment_request_cancelled" },
  ),
  ShipmentRejected: {
    status: "failed",
    title: "order_mip_shipment_request_cancelled",
    text: "order_shipment_request_rejected_seller_explanation",
  },
  ShipmentDelivered: unlessMeeting(
    {
      status: "finished",
      title: "order_shipment_delivered",
      text: "order_shipment_delivered_buyer_explanation",
      Actions: ParcelButton,
    },
    {
      title: "order_mip_shipment_approved",
      text: "order_mip_shipment_delivered_buyer_explanation",
      Actions: undefined,
    },
  ),
  ShipmentDeliveryFailed: unlessMeeting(
    {
      status: "failed",
      title: "order_shipment_delivery_failed",
      text: "order_shipment_delivery_failed_buyer_explanation",
      Actions: ParcelButton,
    },
    {
      title: "order_mip_shipment_delivery_failed",
      text: "order_mip_shipment_delivery_failed_buyer_explanation",
      Actions: undefined,
    },
  ),
  ShipmentApprovalPending: {
    status: "created",
    title: "order_approve_your_purchase",
    text: "order_approve_your_purchase_buyer_explanation",
    deadline: "order_shipment_approval_expiration_buyer_warning",
    Actions: ReviewParcelButton,
  },
  ShipmentApproved: {
    status: "finished",
    title: "order_shipment_approval_purchase_approved",
    text: "order_shipment_approved_buyer_explanation",
  },
  ShipmentApprovalExpired: {
    status: "finished",
    title: "order_shipment_approval_purchase_approved",
    text: "order_shipment_approval_expired_buyer_explanation",
  },
  ShipmentApprovalRejected: {
    status: "failed",
    title: "order_shipment_approval_shipment_rejected",
    text: "order_shipment_approved_shipment_rejected_buyer_explanation",
  },
  ShipmentFuture: (order) =>
    order.isMeeting
      ? {
          status: "future",
          title: "order_mip_ship_parcel",
          text: "order_mip_meet_in_person_buyer_explanation",
        }
      : {
          status: "future",
          title: "order_shipment_delivery",
          text: order.isPaymentReceived
            ? "order_shipment_delivery_buyer_explanation_payment_received"
            : "order_shipment_delivery_buyer_explanation",
        },
  ShipmentApprovalFuture: (order) =>
    order.isMeeting
      ? {
          status: "future",
          title: "order_mip_safety_period",
          text: "order_mip_safety_period_buyer_explanation",
        }
      : {
          status: "future",
          title: "order_approve_your_purchase",
          text: "order_approve_your_purchase_buyer_explanation_default",
          args: [spanText("days", order.expirationDurations?.days.shipmentApproval)],
        },

  RefundRequestPending: {
    status: "created",
    title: "order_refund_request",
    text: "order_refund_request_buyer_explanation",
    deadline: "order_refund_request_expiration_buyer_warning",
    Actions: RefundRequestButton,
  },
  RefundRequestApproved: {
    status: "finished",
    title: "order_refund_request_approved",
    text: "order_refund_request_approved_buyer_explanation",
    Actions: RefundRequestButton,
  },
  RefundRequestRejected: {
    status: "failed",
    title: "order_refund_request_rejected",
    text: "refund_request_rejected_buyer_explanation",
    Actions: RefundRequestButton,
  },
  RefundRequestExpired: {
    status: "failed",
    title: "order_refund_request_expired",
    text: "order_refund_request_expired_buyer_explanation",
    Actions: RefundRequestButton,
  },

  ReturnShipmentRequestPending: {
    status: "created",
    title: "order_return_shipment_request",
    text: "order_return_shipment_requested_buyer_explanation",
    deadline: "order_return_shipment_expiration_buyer_warning",
    Actions: SendBackButton,
  },
  ReturnShipmentStarted: {
    status: "created",
    title: "order_return_shipment_started",
    text: "order_return_shipment_started_buyer_explanation",
    Actions: ReturnParcelButton,
  },
  ReturnShipmentDelivered: {
    status: "finished",
    title: "order_return_shipment_delivered",
    text: "order_return_shipment_delivered_buyer_explanation",
    Actions: ReturnParcelButton,
  },
  ReturnShipmentDeliveryFailed: {
    status: "failed",
    title: "order_return_shipment_delivery_failed",
    text: "order_return_shipment_delivery_failed_buyer_explanation",
    Actions: ReturnParcelButton,
  },
  ReturnShipmentRequestExpired: {
    status: "failed",
    title: "order_return_shipment_request_expired",
    text: "order_return_shipment_request_expired_buyer_explanation",
  },
  ReturnShipmentApprovalPending: {
    status: "created",
    title: "order_wait_for_return_approval",
    text: "order_wait_for_return_approval_buyer_explanation",
    deadline: "order_return_approval_expiration_buyer_warning",
  },
  ReturnShipmentApproved: {
    status: "finished",
    title: "order_return_shipment_approved",
    text: "order_return_approved_buyer_explanation",
  },
  ReturnShipmentApprovalExpired: {
    status: "finished",
    title: "order_return_shipment_approved",
    text: "order_return_approval_expired_buyer_explanation",
  },
  ReturnShipmentDisputed: {
    status: "failed",
    title: "order_return_shipment_rejected",
    text: "order_return_shipment_rejected_buyer_explanation",
  },
  ReturnShipmentFuture: {
    status: "future",
    title: "order_return_shipment",
    text: "order_return_shipment_buyer_explanation",
  },
  ReturnShipmentApprovalFuture: (order) => ({
    status: "future",
    title: "order_return_approval",
    text: "order_return_approval_buyer_explanation_default",
    args: [spanText("days", order.expirationDurations?.days.returnShipmentApproval)],
  }),

  PaymentReleased: {
    status: "finished",
    title: "order_payment_released_done",
    text: "order_done_buyer_explanation",
    Actions: Receipt,
  },
  PartialPaymentReleased: (order) => ({
    status: "finished",
    title: "order_payment_released_done",
    text: "order_partial_payment_released_buyer_explanation",
    args: [order.seller.name, refundDate(order)],
    Actions: ReceiptAndRefundProof,
  }),
  FullRefundIssued: (order) => ({
    status: "finished",
    title: "order_refund",
    text: "order_full_refund_buyer_explanation",
    args: [refundDate(order)],
    Actions: RefundProof,
  }),
  PartialRefundIssued: (order) => ({
    status: "finished",
    title: "order_refund",
    text: "order_partial_refund_buyer_explanation",
    args: [order.seller.name, refundDate(order)],
    Actions: RefundProof,
  }),
  PartialRefundFuture: {
    status: "future",
    title: "order_refund",
    text: "order_partial_refund_buyer_explanation_default",
  },
  PaymentReleaseFuture: {
    status: "future",
    title: "order_payment_released_done",
    text: "order_done_buyer_explanation_default",
  },
};
