import type { FastifyRequest } from "fastify";
import { type Courier, destinationOf, shippingCost, weights } from "../world/couriers.ts";

export const showCourier = (request: FastifyRequest) => (courier: Courier) => {
  const { id, name, slug, isIntegrated, phone } = courier;
  return {
    id,
    name,
    slug,
    is_integrated: isIntegrated,
    metadata: { phones: [phone], discover_points_url: addressOfCourier(request, courier) },
    toggle_info: { can_be_disabled: !isIntegrated, enabled_by_default: true },
    shipping: {
      input_attributes: { shipping_cost: showCalculation(courier) },
      parcel_measurement_limits: parcelLimits,
    },
  };
};

/** The courier's site has the parcels' whereabouts and the offices. */
export const addressOfCourier = ({ base }: FastifyRequest, { slug }: Courier) =>
  `${base}/couriers/${slug}`;

/** In kilograms and centimetres. */
export const parcelLimits = { weight: weights.at(-1), height: 60, width: 60, length: 100 };

export const upToWeight = (weight: number) => ({
  en: `Up to ${weight} kg`,
  el: `Έως ${weight} ${weight === 1 ? "κιλό" : "κιλά"}`,
  bg: `До ${weight} кг`,
});

/** Lockers go by their compartments, and the post's prices are up to the seller. */
function showCalculation(courier: Courier) {
  if (!courier.isIntegrated) return { calculation_method: "user_input" };
  if (destinationOf(courier) === "locker") return { calculation_method: "compartment_size" };
  const options = weights.map((weight) => ({
    value: weight,
    label: upToWeight(weight),
    cost: shippingCost(courier, weight),
  }));
  const label = { en: "Weight", el: "Βάρος", bg: "Тегло" };
  return {
    calculation_method: "parcel_weight",
    attributes: [{ name: "weight", label, options }],
  };
}
