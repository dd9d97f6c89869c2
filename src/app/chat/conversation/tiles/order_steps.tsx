import type { ReactNode } from "react";
import { t } from "@/app/common/t";
import type { Message } from "@/core/data/models/message";
import { MessageType } from "@/core/data/models/message_type";
import { lookupPlural } from "@/packages/localization/localization";
import { Bold } from "@/packages/zarnel_ui/bold";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { amountText } from "../../amount_text";

/** How the conversation tells of one step of a purchase. */
interface OrderStep {
  /** After the name of whoever did it. */
  readonly tells: (message: Message) => ReactNode;
  /** Follows when it is up to the reader to do something. */
  readonly asks?: (message: Message) => string;
  /** The button, when it is up to the reader. */
  readonly action?: "pay_here" | "go_here" | "inspect_here" | "review_here";
}

const waitsToMeet: OrderStep = { tells: () => t("paid_and_waits_to_meet") };
const isDisputed: OrderStep = { tells: () => t("mip_disputed_chat") };
const isOff: OrderStep = {
  tells: ({ hasCTA }) => t(hasCTA ? "meeting_rejected_by_buyer" : "cancelled_transaction"),
};

export const orderSteps: Partial<Record<MessageType, OrderStep>> = {
  [MessageType.paymentRequest]: {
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
    tells: () => t("paid_and_awaits_shipment"),
    asks: () => `. ${t("to_proceed_with_shipment")}:`,
    action: "go_here",
  },
  [MessageType.orderRequested]: {
    tells: () => t("order_requested_chat_message"),
    asks: () => ` ${t("order_requested_chat_message_cta")}`,
    action: "go_here",
  },
  [MessageType.shipmentDelivered]: {
    tells: () => t("parcel_delivered_and_awaits_review_from_buyer"),
    asks: () => `. ${t("to_approve_or_request_return")}:`,
    action: "inspect_here",
  },
  [MessageType.refundRequest]: {
    tells: () => t("rejected_parcel_requesting_refund"),
    asks: () => `. ${t("to_accept_or_reject_refund_request")}`,
    action: "inspect_here",
  },
  [MessageType.returnShipmentRequest]: {
    tells: () => t("accepted_refund_request_awaits_return_shipment"),
    asks: () => `. ${t("to_proceed_with_return_shipment")}`,
    action: "go_here",
  },
  [MessageType.returnShipmentDelivered]: {
    tells: () => t("return_parcel_delivered_and_awaits_review_from_seller"),
    asks: () => `. ${t("to_approve_or_dispute_return")}`,
    action: "inspect_here",
  },
  [MessageType.userReviewRequest]: {
    tells: () => `${t("end_of_transaction_time_for_review_between_buyer_seller")}!`,
    action: "review_here",
  },
  [MessageType.meetingStarted]: {
    tells: () => t("meeting_in_progress_seller_chat"),
    asks: ({ meetingMinutes }) =>
      meetingMinutes === undefined
        ? ""
        : t("meeting_in_progress_buyer_chat", {
            args: [lookupPlural("date_minutes", meetingMinutes)],
          }),
    action: "go_here",
  },
  [MessageType.meetingItemApproved]: {
    tells: () => t("mip_item_approved_chat"),
    asks: () => t("mip_item_approved_safety_window_chat"),
  },
  [MessageType.meetingItemRejected]: {
    tells: () => t("mip_item_rejected_chat"),
    asks: () => t("mip_item_rejected_safety_window_chat"),
  },
  [MessageType.meetingCreated]: waitsToMeet,
  [MessageType.meetingCreatedByBuyer]: waitsToMeet,
  [MessageType.meetingCreatedBySeller]: {
    tells: () => t("accepted_transaction_and_waits_to_meet"),
  },
  [MessageType.meetingRejectedByBuyer]: isOff,
  [MessageType.meetingCancelledBySeller]: isOff,
  [MessageType.meetingDisputedBySeller]: isDisputed,
  [MessageType.meetingDisputedByBuyer]: isDisputed,
};
