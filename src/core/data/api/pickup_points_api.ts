import {
  BoxNowBoxResult,
  GenikiTaxydromikiResult,
  SpeedyOfficesResult,
} from "../models/pickup_points";
import type { Coordinates } from "../models/place";
import type { ApiParts } from "./api_parts";
import { whole } from "./read";

export const pickupPointsApi = ({ client }: ApiParts) => ({
  fetchBoxNowBoxes: ({ lat, lng }: Coordinates) =>
    client
      .get("/payments/couriers/boxnow/boxes", { query: { lat, lng } })
      .then(whole(BoxNowBoxResult)),

  /** Only offices that take a parcel of this weight are given. */
  fetchSpeedyOffices: ({ lat, lng }: Coordinates, weight: number) =>
    client
      .get("/payments/couriers/speedy/offices", { query: { lat, lng, weight } })
      .then(whole(SpeedyOfficesResult)),

  fetchGenikiTaxydromikiOffices: ({ lat, lng }: Coordinates) =>
    client
      .get("/payments/couriers/geniki-taxydromiki/offices", { query: { lat, lng } })
      .then(whole(GenikiTaxydromikiResult)),
});
