import type { OrderBloc } from "@/app/orders/order_bloc";
import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";
import { partOfOpenOrder, partOfOrder } from "@/app/routing/part_of_order";
import type { Order } from "@/core/data/models/order";

export interface ShippingPages {
  "/integrated_shipment_route": { order: Order };
  "/manual_shipment_route": { order: Order; orderBloc: OrderBloc; isReturn: boolean };
  "/update_tracking_number": { order: Order; orderBloc: OrderBloc };
}

export const shippingPages: PagesOf<ShippingPages> = {
  "/integrated_shipment_route": {
    address: "/integrated_shipment_route/:orderId",
    for: "confirmed",
    page: pageOnDemand(
      () => import("./voucher/integrated_shipment_page"),
      "IntegratedShipmentPage",
    ),
    ...partOfOrder,
  },
  "/manual_shipment_route": {
    address: "/manual_shipment_route/:orderId",
    for: "confirmed",
    page: pageOnDemand(() => import("./by_hand/manual_shipment_page"), "ManualShipmentPage"),
    ...partOfOpenOrder,
  },
  "/update_tracking_number": {
    address: "/update_tracking_number/:orderId",
    for: "confirmed",
    page: pageOnDemand(
      () => import("./by_hand/update_tracking_number_page"),
      "UpdateTrackingNumberPage",
    ),
    ...partOfOpenOrder,
  },
};
