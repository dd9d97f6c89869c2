import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";
import { partOfOpenOrder, partOfOrder } from "@/app/routing/part_of_order";
import type { Order } from "@/core/data/models/order";
import type { OrderBloc } from "./order_bloc";
import type { OrderPreview } from "./order_state";

export interface OrdersPages {
  "/integrated_shipment_route": { order: Order };
  "/manual_shipment_route": { order: Order; orderBloc: OrderBloc; isReturn: boolean };
  "/order": { orderId: string; paymentInitiated?: boolean; orderLite?: OrderPreview };
  "/review_refund_request": { order: Order; orderBloc: OrderBloc };
  "/update_tracking_number": { order: Order; orderBloc: OrderBloc };
}

export const ordersPages: PagesOf<OrdersPages> = {
  "/integrated_shipment_route": {
    address: "/integrated_shipment_route/:orderId",
    for: "confirmed",
    page: pageOnDemand(
      () => import("./shipping/voucher/integrated_shipment_page"),
      "IntegratedShipmentPage",
    ),
    ...partOfOrder,
  },
  "/manual_shipment_route": {
    address: "/manual_shipment_route/:orderId",
    for: "confirmed",
    page: pageOnDemand(
      () => import("./shipping/by_hand/manual_shipment_page"),
      "ManualShipmentPage",
    ),
    ...partOfOpenOrder,
  },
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
  "/update_tracking_number": {
    address: "/update_tracking_number/:orderId",
    for: "confirmed",
    page: pageOnDemand(
      () => import("./shipping/by_hand/update_tracking_number_page"),
      "UpdateTrackingNumberPage",
    ),
    ...partOfOpenOrder,
  },
};
