import { bool, dateTime, list, of, oneOf, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { PhysicalAddress } from "./address";
import { Courier } from "./courier";
import { ItemBundle } from "./item_bundle";
import { cents } from "./money_amount";
import { orderStatus } from "./order_status";
import { Paginator } from "./paginator";
import { Parcel } from "./parcel";
import { readableOnes } from "./readable";
import { User } from "./user";

/** Where an order stands, in a word. */
export const StatusPreview = {
  done: "done",
  actionRequired: "action_required",
  inProgress: "pending",
  failed: "failed",
  inDispute: "in_dispute",
} as const;
export type StatusPreview = (typeof StatusPreview)[keyof typeof StatusPreview];

export class UserReviewRequest extends record({
  url: text().opt(),
  isPending: bool().opt(),
}) {}

const order = {
  id: text(),
  url: text(),
  status: orderStatus(),
  isActive: bool(),
  createdAt: dateTime(),
  expiresAt: dateTime().opt().lenient(),
  seller: of(() => User),
  buyer: of(() => User),
  purchaseAmount: cents(),
  serviceFee: cents(),
  totalCost: cents(),
  sellerCreditedAmount: cents(),
  courier: of(() => Courier).opt(),
  deliveryAddress: of(() => PhysicalAddress).opt(),
  returnAddress: of(() => PhysicalAddress).opt(),
  shipmentParcel: of(() => Parcel).opt(),
  returnParcel: of(() => Parcel).opt(),
  userReviewRequest: of(() => UserReviewRequest).opt(),
  statusPreview: oneOf(Object.values(StatusPreview)).opt().lenient(),
};

export class OrderLite extends record(
  { ...order, itemBundle: of(() => ItemBundle) },
  { equality: Object.keys(order) as (keyof typeof order)[] },
) {}

/** The list can be filtered by this kind of orders. */
export class TransactionType extends record({
  value: text().opt(),
  selected: bool().opt(),
}) {}

export class UserOrders extends record({
  orders: readableOnes(() => OrderLite).or([]),
  types: list(of(() => TransactionType)).or([]),
  paginator: of(() => Paginator),
}) {}
