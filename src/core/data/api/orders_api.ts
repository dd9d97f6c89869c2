import { Conversation } from "@/core/data/models/conversation";
import { Order } from "@/core/data/models/order";
import { UserOrders } from "@/core/data/models/order_lite";
import { path } from "@/packages/zarnel_api/path";
import type { ApiParts } from "./api_parts";
import { recordAt, whole } from "./read";

/** Purchases with protected payment. */
export const ordersApi = ({ client }: ApiParts) => ({
  fetchOrder: (orderId: string) =>
    client.get(path`/payments/orders/${orderId}`).then(recordAt("order", Order)),

  getAllTransactions: ({ page = 1 } = {}) =>
    client.get("/payments/orders", { query: { page, limit: 36 } }).then(whole(UserOrders)),

  /** Gives the conversation of buyer and seller. */
  getOrdersChat: (orderId: string) =>
    client
      .post(path`/payments/orders/${orderId}/chat`)
      .then(recordAt("conversation", Conversation)),
});
