import type { ReactNode } from "react";
import { t } from "@/app/common/t";
import type { Message } from "@/core/data/models/message";
import { MessageType, type OrderStepType } from "@/core/data/models/message_type";
import { lookupPlural, type TextKey } from "@/packages/localization/localization";
import { Bold } from "@/packages/zarnel_ui/bold";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { amountText } from "./amount_text";

/** What is said of one step of a purchase, after the name of whoever did it. */
interface OrderStep {
  readonly text: TextKey;
  /** Where the conversation says more than the inbox. */
  readonly tells?: (message: Message) => ReactNode;
  /** Says in the conversation that it is up to the reader to do something. */
  readonly asks?: (message: Message) => string;
  /** Labels the button that does it. */
  readonly action?: "pay_here" | "go_here" | "inspect_here" | "review_here";
}

const waitsToMeet: OrderStep = { text: "paid_and_waits_to_meet" };
const isDisputed: OrderStep = { text: "mip_disputed_chat" };
const isOff: OrderStep = {
  text: "cancelled_transaction",
  tells: ({ hasCTA }) => t(hasCTA ? "meeting_rejected_by_buyer" : "cancelled_transaction"),
};

export const orderSteps: Readonly<Record<OrderStepType, OrderStep>> = {
  [MessageType.paymentRequest]: {
    text: "payment_request_offer.desc",
    tells: ({ paymentRequestBody: { amount, orderDeliveryMethod } }) => (
      <ZText>
        {t("payment_request_offer.desc")} <Bold text={amountText(amount)} />
        {`\n${t("payment_request_offer.delivery_method")} `}
        {orderDeliveryMethod && <Bold text={orderDeliveryMethod} />}
      </ZText>
    ),
    action: "pay_here",
  },
  [MessageType.shipmentRequest]: {
    text: "paid_and_awaits_shipment",
    asks: () => `. ${t("to_proceed_with_shipment")}:`,
    action: "go_here",
  },
  [MessageType.orderRequested]: {
    text: "order_requested_chat_message",
    asks: () => ` ${t("order_requested_chat_message_cta")}`,
    action: "go_here",
  },
  [MessageType.shipmentDelivered]: {
    text: "parcel_delivered_and_awaits_review_from_buyer",
    asks: () => `. ${t("to_approve_or_request_return")}:`,
    action: "inspect_here",
  },
  [MessageType.refundRequest]: {
    text: "rejected_parcel_requesting_refund",
    asks: () => `. ${t("to_accept_or_reject_refund_request")}`,
    action: "inspect_here",
  },
  [MessageType.returnShipmentRequest]: {
    text: "accepted_refund_request_awaits_return_shipment",
    asks: () => `. ${t("to_proceed_with_return_shipment")}`,
    action: "go_here",
  },
  [MessageType.returnShipmentDelivered]: {
    text: "return_parcel_delivered_and_awaits_review_from_seller",
    asks: () => `. ${t("to_approve_or_dispute_return")}`,
    action: "inspect_here",
  },
  [MessageType.userReviewRequest]: {
    text: "end_of_transaction_time_for_review_between_buyer_seller",
    tells: () => `${t("end_of_transaction_time_for_review_between_buyer_seller")}!`,
    action: "review_here",
  },
  [MessageType.meetingStarted]: {
    text: "meeting_in_progress_seller_chat",
    asks: ({ meetingMinutes }) =>
      meetingMinutes === undefined
        ? ""
        : t("meeting_in_progress_buyer_chat", {
            args: [lookupPlural("date_minutes", meetingMinutes)],
          }),
    action: "go_here",
  },
  [MessageType.meetingItemApproved]: {
    text: "mip_item_approved_chat",
    asks: () => t("mip_item_approved_safety_window_chat"),
  },
  [MessageType.meetingItemRejected]: {
    text: "mip_item_rejected_chat",
    asks: () => t("mip_item_rejected_safety_window_chat"),
  },
  [MessageType.meetingCreated]: waitsToMeet,
  [MessageType.meetingCreatedByBuyer]: waitsToMeet,
  [MessageType.meetingCreatedBySeller]: { text: "accepted_transaction_and_waits_to_meet" },
  [MessageType.meetingRejectedByBuyer]: isOff,
  [MessageType.meetingCancelledBySeller]: isOff,
  [MessageType.meetingDisputedBySeller]: isDisputed,
  [MessageType.meetingDisputedByBuyer]: isDisputed,
};
