import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";
import { partOfOpenOrder } from "@/app/routing/part_of_order";
import type { Order } from "@/core/data/models/order";
import type { OrderBloc } from "./order_bloc";
import type { OrderPreview } from "./order_state";

export interface OrdersPages {
  "/order": { orderId: string; paymentInitiated?: boolean; orderLite?: OrderPreview };
  "/review_refund_request": { order: Order; orderBloc: OrderBloc };
}

export const ordersPages: PagesOf<OrdersPages> = {
  "/order": {
    address: "/order/:orderId",
    for: "confirmed",
    needs: ["orderId"],
    instead: "/payments_overview",
    page: pageOnDemand(() => import("./order_page"), "OrderPage"),
  },
  "/review_refund_request": {
    address: "/review_refund_request/:orderId",
    for: "confirmed",
    page: pageOnDemand(
      () => import("./refund_request/review_refund_request_page"),
      "ReviewRefundRequestPage",
    ),
    ...partOfOpenOrder,
  },
};
