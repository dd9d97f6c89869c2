import type { PagesOf } from "@/app/routing/page_row";
import { partOfOrder } from "@/app/routing/part_of_order";

export interface OrdersPages {
  "/order": { orderId: string; paymentInitiated?: boolean; orderLite?: unknown };
  "/review_refund_request": { order: unknown; orderBloc: unknown };
}

export const ordersPages: PagesOf<OrdersPages> = {
  "/order": {
    address: "/order/:orderId",
    for: "confirmed",
    needs: ["orderId"],
    instead: "/payments_overview",
  },
  "/review_refund_request": {
    address: "/review_refund_request/:orderId",
    for: "confirmed",
    ...partOfOrder,
  },
};
