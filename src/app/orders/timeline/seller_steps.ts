import type { Order } from "@/core/data/models/order";
import { spanText } from "../deadline_text";
import { BothNeedPhones, SellerMeeting, SellerMeetingAhead } from "../meeting/seller_meeting";
import { OrderRequestButtons, ShipInsteadNotice } from "../order_request/order_request_buttons";
import {
  ExpectedReturnButtons,
  ParcelButton,
  ReturnParcelButton,
  ReviewReturnButton,
  SentParcelButton,
} from "../parcel/parcel_buttons";
import {
  InstructionsButton,
  LabelNotice,
  ShipButtons,
  VoucherButtons,
} from "../parcel/ship_buttons";
import { PaymentRequestButtons } from "../payment/pay_buttons";
import { PaymentDetailsButton } from "../payment/payment_info_modal";
import { Receipt } from "../payment/receipt_buttons";
import {
  AnswerRefundRequestButton,
  RefundRequestButton,
} from "../refund_request/refund_request_buttons";
import { commonSteps } from "./common_steps";
import { type StepLooks, unlessMeeting } from "./step_look";
import type { StepName } from "./timeline";

const courierName = ({ courier }: Order) => courier?.name;

export const sellerSteps: StepLooks<Exclude<StepName, "PaymentAttemptFailed">> = {
  ...commonSteps,

  PaymentRequestPending: {
    status: "created",
    title: "order_wait_for_payment",
    text: "order_wait_for_payment_seller_explanation",
    deadline: "order_payment_request_expiration_warning",
    Actions: PaymentRequestButtons,
  },
  PaymentRequestExpired: {
    status: "failed",
    title: "order_payment_request_expired",
    text: "order_payment_request_expired_seller_explanation",
  },
  PaymentRequestCancelled: {
    status: "failed",
    title: "order_payment_request_cancelled",
    text: "order_payment_request_cancelled_seller_explanation",
  },
  PaymentRequestRejected: {
    status: "failed",
    title: "order_payment_request_rejected",
    text: "order_payment_request_rejected_seller_explanation",
  },
  PaymentReceived: (order) => ({
    status: "finished",
    title: "order_payment_completed",
    text: "order_payment_completed_seller_explanation",
    args: [order.sellerCreditedAmount.amountInEuroFormatted, order.buyer.name],
    isWarning: !order.isPaymentReleased,
    Actions: PaymentDetailsButton,
  }),

  OrderRequested: (order) => ({
    status: "created",
    title: "order_accept_transaction",
    deadline: "order_requested_expiration_seller_warning",
    Actions: OrderRequestButtons,
    ...(order.isMeeting
      ? { text: "order_mip_transaction_acceptance_body_seller", Notice: ShipInsteadNotice }
      : {
          text: "order_transaction_acceptance_body_seller",
          args: [order.buyer.name, courierName(order)],
        }),
  }),
  OrderRequestApproved: {
    status: "finished",
    title: "order_request_accepted_seller",
    text: "order_request_accepted_body_seller",
  },
  OrderRequestRejected: {
    status: "failed",
    title: "order_request_rejected_seller",
    text: "order_request_rejected_body_seller",
  },
  OrderRequestExpired: {
    status: "failed",
    title: "order_request_expired_seller",
    text: "order_request_expired_body_seller",
  },

  ShipmentRequestPending: (order) => ({
    status: "created",
    title: "order_ship_parcel",
    text: "order_ship_parcel_seller_explanation",
    args: [courierName(order)],
    deadline: "order_shipment_request_expiration_seller_warning",
    Actions: ShipButtons,
  }),
  ShipmentCreationRequested: (order) => ({
    status: "created",
    title: "shipment_creation_requested.title",
    text: "order_ship_parcel_seller_explanation",
    args: [courierName(order)],
    Notice: LabelNotice,
    Actions: InstructionsButton,
  }),
  ShipmentCreated: (order) => {
    if (!order.isMeeting) {
      return {
        status: "created",
        title: "order_ship_parcel",
        text: "order_ship_parcel_seller_explanation",
        args: [courierName(order)],
        deadline: "shipment_request_expiration_seller_warning",
        Actions: VoucherButtons,
      };
    }
    return order.isStatusShipmentStarted
      ? {
          status: "created",
          title: "order_mip_meet_in_person_in_progress",
          text: "order_mip_shipment_started_seller_explanation",
          args: [
            order.buyer.name,
            spanText("minutes", order.expirationDurations?.minutes.ongoingMeeting),
          ],
          Actions: SellerMeeting,
        }
      : {
          status: "created",
          title: "order_mip_ship_parcel",
          text: "mip_shipment_created_seller_explanation",
          Notice: BothNeedPhones,
          deadline: "order_mip_created_expiration_seller_warning",
          Actions: SellerMeetingAhead,
        };
  },
  ShipmentStarted: {
    status: "created",
    title: "order_shipment_started",
    text: "order_shipment_started_seller_explanation",
    Actions: SentParcelButton,
  },
  ShipmentRequestExpired: unlessMeeting(
    {
      status: "failed",
      title: "order_shipment_request_expired",
      text: "order_shipment_request_expired_seller_explanation",
    },
    {
      title: "order_mip_shipment_creation_expired",
      text: "order_mip_shipment_creation_expired_seller_explanation",
    },
  ),
  ShipmentRequestRejected: {
    status: "failed",
    title: "order_shipment_request_rejected",
    text: "order_shipment_request_rejected_seller_explanation",
  },
  ShipmentCancelled: unlessMeeting(
    {
      status: "failed",
      title: "order_shipment_request_rejected",
      text: "order_shipment_request_rejected_seller_explanation",
    },
    { title: "order_mip_shipment_request_cancelled" },
  ),
  ShipmentRejected: {
    status: "failed",
    title: "order_mip_shipment_request_cancelled",
    text: "order_shipment_request_cancelled_seller_explanation",
  },
  ShipmentDelivered: unlessMeeting(
    {
      status: "finished",
      title: "order_shipment_delivered",
      text: "order_shipment_delivered_seller_explanation",
      Actions: ParcelButton,
    },
    {
      title: "order_mip_shipment_approved",
      text: "order_mip_shipment_delivered_seller_explanation",
      Actions: undefined,
    },
  ),
  ShipmentDeliveryFailed: unlessMeeting(
    {
      status: "failed",
      title: "order_shipment_delivery_failed",
      text: "order_shipment_delivery_failed_seller_explanation",
      Actions: ParcelButton,
    },
    {
      title: "order_mip_shipment_delivery_failed",
      text: "order_mip_shipment_delivery_failed_seller_explanation",
      Actions: undefined,
    },
  ),
  ShipmentApprovalPending: {
    status: "created",
    title: "order_wait_for_approval",
    text: "order_wait_for_approval_seller_explanation",
    deadline: "order_shipment_approval_expiration_seller_warning",
  },
  ShipmentApproved: {
    status: "finished",
    title: "order_shipment_approval_purchase_approved",
    text: "order_shipment_approved_seller_explanation",
  },
  ShipmentApprovalExpired: {
    status: "finished",
    title: "order_shipment_approval_purchase_approved",
    text: "order_shipment_approval_expired_seller_explanation",
  },
  ShipmentApprovalRejected: {
    status: "failed",
    title: "order_shipment_approval_shipment_rejected",
    text: "order_shipment_rejected_seller_explanation",
  },
  ShipmentFuture: (order) => {
    if (order.isMeeting) {
      return {
        status: "future",
        title: "order_mip_meet_in_person",
        text: "order_mip_meet_in_person_seller_explanation",
      };
    }
    const whenPaid = order.courier?.isBoxNow
      ? "order_shipment_shipment_seller_explanation_payment_received_boxnow"
      : "order_shipment_shipment_seller_explanation_payment_received";
    return {
      status: "future",
      title: "order_shipment_shipment",
      text: order.isPaymentReceived ? whenPaid : "order_shipment_shipment_seller_explanation",
      args: [spanText("days", order.expirationDurations?.days.shipmentRequest)],
    };
  },
  ShipmentApprovalFuture: (order) =>
    order.isMeeting
      ? {
          status: "future",
          title: "order_mip_safety_period",
          text: "order_mip_safety_period_seller_explanation",
        }
      : {
          status: "future",
          title: "order_wait_for_approval",
          text: "order_wait_for_approval_seller_explanation_default",
          args: [spanText("days", order.expirationDurations?.days.shipmentApproval)],
        },

  RefundRequestPending: {
    status: "created",
    title: "order_refund_request",
    text: "order_refund_request_seller_explanation",
    deadline: "order_refund_request_expiration_seller_warning",
    Actions: AnswerRefundRequestButton,
  },
  RefundRequestExpired: {
    status: "failed",
    title: "order_refund_request_expired",
    text: "order_refund_request_exired_seller_explanation",
    Actions: RefundRequestButton,
  },
  RefundRequestApproved: {
    status: "finished",
    title: "order_refund_request_approved",
    text: "order_refund_request_approved_seller_explanation",
    Actions: RefundRequestButton,
  },
  RefundRequestRejected: {
    status: "failed",
    title: "order_refund_request_rejected",
    text: "order_refund_request_rejected_seller_explanation",
    Actions: RefundRequestButton,
  },

  ReturnShipmentRequestPending: {
    status: "created",
    title: "order_return_shipment_request",
    text: "order_return_shipment_requested_seller_explanation",
    deadline: "order_return_shipment_expiration_seller_warning",
  },
  ReturnShipmentRequestExpired: {
    status: "failed",
    title: "order_return_shipment_request_expired",
    text: "order_return_shipment_request_expired_seller_explanation",
  },
  ReturnShipmentStarted: {
    status: "created",
    title: "order_return_shipment_started",
    text: "order_return_shipment_started_seller_explanation",
    Actions: ExpectedReturnButtons,
  },
  ReturnShipmentDelivered: {
    status: "finished",
    title: "order_return_shipment_delivered",
    text: "order_return_shipment_delivered_seller_explanation",
    Actions: ReturnParcelButton,
  },
  ReturnShipmentDeliveryFailed: {
    status: "failed",
    title: "order_return_shipment_delivery_failed",
    text: "order_return_shipment_delivery_failed_seller_explanation",
    Actions: ReturnParcelButton,
  },
  ReturnShipmentApprovalPending: {
    status: "created",
    title: "order_return_approval",
    text: "order_return_approval_seller_explanation",
    deadline: "order_return_approval_expiration_seller_warning",
    Actions: ReviewReturnButton,
  },
  ReturnShipmentApproved: {
    status: "finished",
    title: "order_return_shipment_approved",
    text: "order_return_approved_seller_explanation",
  },
  ReturnShipmentApprovalExpired: {
    status: "finished",
    title: "order_return_shipment_approved",
    text: "order_return_approval_expired_seller_explanation",
  },
  ReturnShipmentDisputed: {
    status: "failed",
    title: "order_return_shipment_rejected",
    text: "order_return_shipment_rejected_seller_explanation",
  },
  ReturnShipmentFuture: {
    status: "future",
    title: "order_return_shipment",
    text: "order_return_shipment_seller_explanation",
  },
  ReturnShipmentApprovalFuture: (order) => ({
    status: "future",
    title: "order_return_approval",
    text: "order_return_approval_seller_explanation_default",
    args: [spanText("days", order.expirationDurations?.days.returnShipmentApproval)],
  }),

  PaymentReleased: {
    status: "finished",
    title: "order_payment_released_done",
    text: "order_done_seller_explanation",
    Actions: Receipt,
  },
  PartialPaymentReleased: {
    status: "finished",
    title: "order_payment_released_done",
    text: "order_partial_payment_released_seller_explanation",
    Actions: Receipt,
  },
  FullRefundIssued: {
    status: "finished",
    title: "order_refund",
    text: "order_full_refund_seller_explanation",
  },
  PartialRefundIssued: {
    status: "finished",
    title: "order_refund",
    text: "order_partial_refund_seller_explanation",
  },
  PartialRefundFuture: {
    status: "future",
    title: "order_refund",
    text: "order_partial_refund_seller_explanation_default",
  },
  PaymentReleaseFuture: {
    status: "future",
    title: "order_payment_released_done",
    text: "done_done_seller_explanation_default",
  },
};
