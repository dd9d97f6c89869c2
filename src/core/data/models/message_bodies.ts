import { asJson, fail, type Json } from "@/packages/record/field";
import { asText, bool, dateTime, int, of, oneOf, text } from "@/packages/record/kinds";
import { extendRecord, record } from "@/packages/record/record";
import { ItemBundle } from "./item_bundle";
import { MessageType, type ReceivedType } from "./message_type";
import { User } from "./user";

export const BidStatusType = {
  pending: "pending",
  accepted: "accepted",
  rejected: "rejected",
  expired: "expired",
  cancelled: "cancelled",
  unknown: "unknown",
} as const;
export type BidStatusType = (typeof BidStatusType)[keyof typeof BidStatusType];

const bidStatus = () =>
  oneOf(Object.values(BidStatusType), { unknown: BidStatusType.unknown }).or(BidStatusType.unknown);

/** The offer stands as it was when the message was asked for. */
export class BidBody extends record(
  {
    id: text().opt(),
    status: bidStatus(),
    /** In euros, as the server writes them. */
    amount: asText().opt(),
    createdAt: dateTime().opt(),
    user: of(() => User).opt(),
    isCounteroffer: bool(),
    userCanRespond: bool().or(false),
    userCanCancel: bool().or(false),
    itemBundle: of(() => ItemBundle),
  },
  { equality: ["id", "status", "amount", "isCounteroffer", "userCanRespond", "userCanCancel"] },
) {}

export class VideoBody extends record({ thumbnailUrl: text(), videoUrl: text().opt() }) {}

export class PictureBody extends record({ m: text().opt(), xl: text().opt() }) {}

/** Somebody on holiday answers with this by machine. */
export class VacationModeMessageBody extends record(
  { expiresAt: dateTime() },
  { equality: "identity" },
) {}

export class OrderStepBody extends record({
  orderId: text().opt(),
  cta: bool().or(false),
  reviewRequestId: text().opt(),
  meetingMinutes: int().opt(),
}) {}

export class PaymentRequestMessageBody extends extendRecord(OrderStepBody, {
  /** In euros, as the server writes them. */
  amount: asText().or("null"),
  orderDeliveryMethod: text().opt(),
}) {}

export type MessageBody =
  string | PictureBody | VideoBody | BidBody | OrderStepBody | VacationModeMessageBody | Json;

type Reader = (body: unknown) => MessageBody | undefined;

const bid: Reader = (body) => BidBody.fromJson(body);
const orderStep: Reader = (body) => OrderStepBody.fromJson(body ?? {});
const asItCame: Reader = (body) => (body === null ? undefined : asJson(body));

const readers: Record<ReceivedType, Reader> = {
  [MessageType.text]: (body) => String(body ?? ""),
  [MessageType.image]: (body) =>
    PictureBody.fromJson(Array.isArray(body) ? body[0] : fail("list", body)),
  [MessageType.video]: (body) => VideoBody.fromJson(body),
  [MessageType.autoResponseVacationMode]: (body) => VacationModeMessageBody.fromJson(body),
  [MessageType.bid]: bid,
  [MessageType.bidCounteroffer]: bid,
  [MessageType.bidAccepted]: bid,
  [MessageType.bidRejected]: bid,
  [MessageType.bidCancelled]: bid,
  [MessageType.bidExpired]: bid,
  [MessageType.paymentRequest]: (body) => PaymentRequestMessageBody.fromJson(body ?? {}),
  [MessageType.shipmentRequest]: orderStep,
  [MessageType.shipmentDelivered]: orderStep,
  [MessageType.refundRequest]: orderStep,
  [MessageType.returnShipmentRequest]: orderStep,
  [MessageType.returnShipmentDelivered]: orderStep,
  [MessageType.userReviewRequest]: orderStep,
  [MessageType.orderRequested]: orderStep,
  [MessageType.meetingCreated]: orderStep,
  [MessageType.meetingCreatedByBuyer]: orderStep,
  [MessageType.meetingCreatedBySeller]: orderStep,
  [MessageType.meetingRejectedByBuyer]: orderStep,
  [MessageType.meetingCancelledBySeller]: orderStep,
  [MessageType.meetingStarted]: orderStep,
  [MessageType.meetingItemApproved]: orderStep,
  [MessageType.meetingItemRejected]: orderStep,
  [MessageType.meetingDisputedBySeller]: orderStep,
  [MessageType.meetingDisputedByBuyer]: orderStep,
  [MessageType.adPhoneRevealed]: asItCame,
  [MessageType.annotation]: asItCame,
  [MessageType.unsupported]: asItCame,
};

export const readMessageBody = (type: ReceivedType, body: unknown): MessageBody | undefined =>
  readers[type](body ?? null);
