import { oneOf } from "@/packages/record/kinds";

export const DeliveryMethod = { shipment: "SHIPMENT", meeting: "MEETING" } as const;
export type DeliveryMethod = (typeof DeliveryMethod)[keyof typeof DeliveryMethod];

export const deliveryMethod = () =>
  oneOf(Object.values(DeliveryMethod), { unknown: DeliveryMethod.shipment, ignoreCase: true });
