import { Maps } from "@/app/places/maps";
import type { GenikiTaxydromikiOffice } from "@/core/data/models/pickup_points";
import type { PickupPointLook } from "./pickup_point_search";

type Office = Pick<GenikiTaxydromikiOffice, "name" | "address" | "lat" | "lng">;

/** The offices of all couriers look alike. */
export const officeLook: Pick<PickupPointLook<Office>, "title" | "subtitle" | "details"> = {
  title: ({ address }) => address,
  subtitle: ({ name }) => name,
  details: ({ address, lat: latitude, lng: longitude }) => (
    <Maps position={{ latitude, longitude }} title={address} />
  ),
};
