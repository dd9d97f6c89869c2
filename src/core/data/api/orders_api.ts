import { text } from "@/packages/record/kinds";
import { path } from "@/packages/zarnel_api/path";
import { Conversation } from "../models/conversation";
import { Order } from "../models/order";
import { UserOrders } from "../models/order_lite";
import type { ApiParts } from "./api_parts";
import { member, nothing, recordAt, whole } from "./read";

interface Rejection {
  readonly reasonType?: string;
  readonly reasonDescription?: string;
}

export const ordersApi = ({ client }: ApiParts) => ({
  fetchOrder: (orderId: string) =>
    client.get(path`/payments/orders/${orderId}`).then(recordAt("order", Order)),

  getAllTransactions: ({ page = 1 } = {}) =>
    client.get("/payments/orders", { query: { page, limit: 36 } }).then(whole(UserOrders)),

  /** The seller agrees to sell. */
  acceptOrderRequest: (orderId: string) =>
    client.post(path`/payments/orders/${orderId}/order-request/approve`).then(nothing),

  rejectOrderRequest: (orderId: string, { reasonType, reasonDescription }: Rejection) =>
    client
      .post(path`/payments/orders/${orderId}/order-request/reject`, {
        body: { reason_type: reasonType, reason_description: reasonDescription },
      })
      .then(nothing),

  /** Gives the conversation of buyer and seller. */
  getOrdersChat: (orderId: string) =>
    client
      .post(path`/payments/orders/${orderId}/chat`)
      .then(recordAt("conversation", Conversation)),

  /** Gives the address where the receipt can be seen for a while. */
  getReceipt: (orderId: string) =>
    client.get(path`/payments/orders/${orderId}/receipt`).then(member("signed_url", text())),

  getRefundReceipt: (orderId: string) =>
    client.get(path`/payments/orders/${orderId}/refund-receipt`).then(member("signed_url", text())),
});
