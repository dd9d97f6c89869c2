import type { Field } from "@/packages/record/field";
import { custom } from "@/packages/record/kinds";

/** These tell what became of an offer. */
const offerOutcomes = {
  bidAccepted: "bid_accepted",
  bidRejected: "bid_rejected",
  bidCancelled: "bid_cancelled",
  bidExpired: "bid_expired",
} as const;
export type OfferOutcomeType = (typeof offerOutcomes)[keyof typeof offerOutcomes];

/** These are steps of a purchase. */
const orderSteps = {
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
} as const;
export type OrderStepType = (typeof orderSteps)[keyof typeof orderSteps];

/** The kinds of messages that the server sends. */
const sent = {
  text: "text",
  image: "image",
  video: "video",
  bid: "bid",
  bidCounteroffer: "bid_counteroffer",
  ...offerOutcomes,
  ...orderSteps,
  adPhoneRevealed: "ad_phone_revealed",
  autoResponseVacationMode: "auto_response_vacation_mode",
  annotation: "annotation",
} as const;

/** Only the app itself puts these among the messages. */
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

/** A message that was read is of one of these kinds. */
export type ReceivedType = (typeof sent)[keyof typeof sent] | typeof MessageType.unsupported;

const oneOf = <T extends MessageType>(types: Readonly<Record<string, T>>) => {
  const all = new Set<unknown>(Object.values(types));
  return (type: unknown): type is T => all.has(type);
};

const isSent = oneOf(sent);
export const isOfferOutcome = oneOf(offerOutcomes);
export const isOrderStep = oneOf(orderSteps);

export const receivedType = () =>
  custom((type): ReceivedType => (isSent(type) ? type : MessageType.unsupported)).or(
    MessageType.unsupported,
  );

/** Also reads the kinds that the app itself puts among the messages. */
export const messageType = (): Field<MessageType, true> => receivedType();
