import { asJson } from "@/packages/record/field";
import { custom, of, real, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

export class Coordinates extends record({ lat: real(), lng: real() }) {
  static readonly zero = new Coordinates({ lat: 0, lng: 0 });
}

/** A town or region and where it lies. */
export class Place extends record({
  id: text(),
  regionAddress: text().key("region_address", "label").or(""),
  coords: of(() => Coordinates)
    .or(() => Coordinates.zero)
    .lenient(),
}) {
  static readonly empty = new Place({ id: "" });
}

/** A place that counts only with an id. */
export const placeWithId = () =>
  custom(
    (place) => (asJson(place).id ? Place.fromJson(place) : undefined),
    (place) => place?.toJson(),
  );
