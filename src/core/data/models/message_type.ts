import { custom } from "@/packages/record/kinds";

/** The kinds of messages that the server sends. */
const sent = {
  text: "text",
  image: "image",
  video: "video",
  bid: "bid",
  bidCounteroffer: "bid_counteroffer",
  bidAccepted: "bid_accepted",
  bidRejected: "bid_rejected",
  bidCancelled: "bid_cancelled",
  bidExpired: "bid_expired",
  paymentRequest: "payment_request",
  shipmentRequest: "shipment_request",
  orderRequested: "order_requested",
  shipmentDelivered: "shipment_delivered",
  refundRequest: "refund_request",
  returnShipmentRequest: "return_shipment_request",
  returnShipmentDelivered: "return_shipment_delivered",
  userReviewRequest: "user_review_request",
  meetingCreated: "meeting_created",
  meetingCreatedByBuyer: "meeting_created_by_buyer",
  meetingCreatedBySeller: "meeting_created_by_seller",
  meetingRejectedByBuyer: "meeting_rejected_by_buyer",
  meetingCancelledBySeller: "meeting_cancelled_by_seller",
  meetingStarted: "meeting_started",
  meetingItemApproved: "meeting_item_approved",
  meetingItemRejected: "meeting_item_rejected",
  meetingDisputedBySeller: "meeting_disputed_by_seller",
  meetingDisputedByBuyer: "meeting_disputed_by_buyer",
  adPhoneRevealed: "ad_phone_revealed",
  autoResponseVacationMode: "auto_response_vacation_mode",
  annotation: "annotation",
} as const;

/** What only the app itself puts among them. */
const local = {
  /** Stands for everything that this version of the app doesn't know. */
  unsupported: "unsupported",
  beginningOfConversation: "beginning_of_conversation",
  transactionSafetyNotice: "transaction_safety_notice",
  transportationRequestNotice: "transportation_request_notice",
  greetingMessage: "greeting_message",
  freeEscrowNotice: "free_escrow_notice",
  escrowLottery: "escrow_lottery",
} as const;

export const MessageType = { ...sent, ...local };
export type MessageType = (typeof MessageType)[keyof typeof MessageType];

const known = new Set<unknown>(Object.values(sent));

export const messageType = () =>
  custom((type) => (known.has(type) ? (type as MessageType) : MessageType.unsupported)).or(
    MessageType.unsupported,
  );
