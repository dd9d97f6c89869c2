import type { PagesOf } from "@/app/routing/page_row";
import { partOfOrder } from "@/app/routing/part_of_order";

export interface ShippingPages {
  "/integrated_shipment_route": { order: unknown };
  "/manual_shipment_route": { order: unknown; orderBloc: unknown; isReturn: boolean };
  "/update_tracking_number": { order?: unknown; orderBloc?: unknown };
}

export const shippingPages: PagesOf<ShippingPages> = {
  "/integrated_shipment_route": {
    address: "/integrated_shipment_route/:orderId",
    for: "confirmed",
    ...partOfOrder,
  },
  "/manual_shipment_route": {
    address: "/manual_shipment_route/:orderId",
    for: "confirmed",
    ...partOfOrder,
  },
  "/update_tracking_number": {
    address: "/update_tracking_number/:orderId",
    for: "confirmed",
    ...partOfOrder,
  },
};
