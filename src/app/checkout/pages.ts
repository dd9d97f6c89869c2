import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";
import { partOfOrder } from "@/app/routing/part_of_order";
import type { Order } from "@/core/data/models/order";

export interface CheckoutPages {
  "/accept_payment": { order: Order };
  "/buy_it_now": { adId: string };
  "/buy_it_now_unauthenticated": { productId: string };
  "/request_payment": { buyerId: string; itemBundleId: string };
  "/retry_payment": { orderId: string };
}

export const checkoutPages: PagesOf<CheckoutPages> = {
  "/accept_payment": {
    address: "/accept_payment/:orderId",
    for: "confirmed",
    page: pageOnDemand(() => import("./order_payment/accept_payment_page"), "AcceptPaymentPage"),
    ...partOfOrder,
    // Once a payment has begun, the order tells how it stands.
    fromAddress: async (values) => {
      const { order } = await partOfOrder.fromAddress(values);
      return order.status === "payment_requested" ? { order } : { orderId: order.id };
    },
  },
  "/buy_it_now": {
    address: "/buy_it_now/:adId",
    for: "confirmed",
    page: pageOnDemand(
      () => import("./buy_it_now/buy_it_now_checkout_page"),
      "BuyItNowCheckoutPage",
    ),
    needs: ["adId"],
  },
  "/buy_it_now_unauthenticated": {
    address: "/buy_it_now_unauthenticated/:productId",
    page: pageOnDemand(
      () => import("./buy_it_now/buy_it_now_unauthenticated_page"),
      "BuyItNowUnauthenticatedPage",
    ),
    needs: ["productId"],
  },
  "/request_payment": {
    address: "/request_payment/:buyerId/:itemBundleId",
    for: "confirmed",
    page: pageOnDemand(
      () => import("./request_payment/seller_payment_request_page"),
      "SellerPaymentRequestPage",
    ),
    needs: ["buyerId", "itemBundleId"],
    instead: "/conversations",
  },
  "/retry_payment": {
    address: "/retry_payment/:orderId",
    for: "confirmed",
    page: pageOnDemand(() => import("./order_payment/retry_payment_page"), "RetryPaymentPage"),
    needs: ["orderId"],
    instead: "/payments_overview",
  },
};
