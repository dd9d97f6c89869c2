import { bool, dateTime, int, of, text } from "@/packages/record/kinds";
import { extendRecord, record } from "@/packages/record/record";
import { DeliveryAddress, ReturnAddress } from "./address";
import { Courier } from "./courier";
import { ItemBundle } from "./item_bundle";
import { cents, MoneyAmount } from "./money_amount";
import { OrderProgress } from "./order_progress";
import { ParcelDetails, ShipmentParcel } from "./parcel";
import { PusherChannel } from "./pusher_channel";
import { User } from "./user";

const days = () => int().opt();

/** So many days each step may take. */
export class ExpirationDays extends record(
  {
    paymentRequest: days(),
    shipmentRequest: days(),
    shipmentApproval: days(),
    meeting: days(),
    meetingDisputePeriod: days(),
    refundRequest: days(),
    returnShipmentRequest: days(),
    returnShipmentApproval: days(),
    orderRequest: days(),
    shipmentDelivery: days(),
    returnShipmentDelivery: days(),
  },
  {
    written: [
      "paymentRequest",
      "shipmentRequest",
      "shipmentApproval",
      "refundRequest",
      "returnShipmentRequest",
      "returnShipmentApproval",
    ],
  },
) {}

export class ExpirationMinutes extends record({
  /** A meeting may last so long once it has begun. */
  ongoingMeeting: int().opt(),
}) {}

export class ExpirationDurations extends record({
  days: of(() => ExpirationDays),
  minutes: of(() => ExpirationMinutes),
}) {}

/** Buyer and seller are asked to review each other. */
export class OrderReviewRequest extends record({
  url: text().opt(),
  id: text().opt(),
  isPending: bool().opt(),
}) {}

/** A purchase with protected payment, from the request to the payout. */
export class Order extends extendRecord(OrderProgress, {
  id: text(),
  url: text(),
  expirationDurations: of(() => ExpirationDurations).opt(),
  voucherMode: text().opt(),
  isActive: bool(),
  createdAt: dateTime(),
  expiresAt: dateTime().opt().lenient(),
  refundedAt: dateTime().opt().lenient(),
  expiresInSeconds: int().opt(),
  seller: of(() => User),
  buyer: of(() => User),
  purchaseAmount: cents(),
  shippingCost: cents().or(() => MoneyAmount.zero),
  serviceFee: cents(),
  totalCost: cents(),
  sellerCreditedAmount: cents(),
  courier: of(() => Courier).opt(),
  returnCourier: of(() => Courier).opt(),
  deliveryAddress: of(() => DeliveryAddress).opt(),
  returnAddress: of(() => ReturnAddress).opt(),
  shipmentParcel: of(() => ShipmentParcel).opt(),
  returnParcel: of(() => ShipmentParcel).opt(),
  userReviewRequest: of(() => OrderReviewRequest).opt(),
  isFreePromo: bool().or(false),
  channel: of(() => PusherChannel),
  parcelDetails: of(() => ParcelDetails).opt(),
  hasReceipt: bool(),
  itemBundle: of(() => ItemBundle),
}) {
  /** The courier issues the voucher through the marketplace. */
  get isVoucherIntegrated(): boolean {
    return !this.isMeeting && this.voucherMode === "INTEGRATED";
  }

  /** The parcel waits at a locker or an office. */
  get buyerNeedsToPickItUp(): boolean {
    return Boolean(this.courier?.isBoxNow || this.courier?.isSpeedy);
  }
}
