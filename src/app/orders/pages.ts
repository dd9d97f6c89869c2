import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";
import { partOfOrder } from "@/app/routing/part_of_order";
import type { OrderPreview } from "./order_state";

export interface OrdersPages {
  "/order": { orderId: string; paymentInitiated?: boolean; orderLite?: OrderPreview };
  "/review_refund_request": { order: unknown; orderBloc: unknown };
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
    ...partOfOrder,
  },
};
