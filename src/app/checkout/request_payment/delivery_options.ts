import { CalculationMethod, type Courier } from "@/core/data/models/courier";

/** How the thing gets to the buyer. */
export const deliveryOptions = {
  boxNow: {
    icon: "assets/images/courier_logos/box-now.svg",
    label: "delivery_methods.boxnow",
  },
  speedy: {
    icon: "assets/images/courier_logos/speedy.svg",
    label: "delivery_methods.speedy",
  },
  genikiTaxydromiki: {
    icon: "assets/images/courier_logos/geniki-taxydromiki.svg",
    label: "delivery_methods.geniki_taxydromiki",
  },
  meetInPerson: {
    icon: "assets/images/delivery_methods/mip.svg",
    label: "delivery_methods.mip",
  },
  /** Any other courier, at a price that the seller names. */
  manualShipment: {
    icon: "assets/images/delivery_methods/truck.svg",
    label: "delivery_methods.shipping",
  },
} as const;

export type DeliveryOption = keyof typeof deliveryOptions;

/** Several couriers share the last option. */
export function optionOf(courier: Courier): DeliveryOption {
  if (courier.isBoxNow) return "boxNow";
  if (courier.isSpeedy) return "speedy";
  return courier.isGenikiTaxydromiki ? "genikiTaxydromiki" : "manualShipment";
}

/** Each kind of integrated courier that the app knows has an option. The other two are always there. */
export function optionsWith(couriers: readonly Courier[]): readonly DeliveryOption[] {
  const integrated = couriers.filter(({ isIntegrated }) => isIntegrated).map(optionOf);
  const known = integrated.filter((option) => option !== "manualShipment");
  return [...new Set(known), "meetInPerson", "manualShipment"];
}

export const goesByWeight = ({ shipping }: Courier): boolean =>
  shipping?.inputAttributes.shippingCost.calculationMethod === CalculationMethod.parcelWeight;
