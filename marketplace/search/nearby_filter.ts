import { showPlace } from "../views/user.ts";
import { distance, inKilometres, type Place, placeWithId } from "../world/places.ts";
import { type Filter, type Query, showBucket } from "./filter.ts";

const kilometres = ["5", "10", "25", "50", "100"];
const usual = "50";

const placeOf = ({ place_id }: Query): Place | undefined => placeWithId(place_id ?? "");
const radiusOf = (query: Query) => kilometres.find((each) => each === query.distance) ?? usual;

/** Around a place that the person picks. */
export const nearbyFilter: Filter = {
  keys: ["place_id", "distance"],

  test(query) {
    const place = placeOf(query);
    const radius = Number(radiusOf(query));
    return place && ((listing) => distance(place, listing.place) <= radius);
  },

  show(search) {
    const place = placeOf(search.query);
    const radius = radiusOf(search.query);
    const found = search.without(nearbyFilter);
    const buckets = kilometres.map((value) => {
      const near = found.filter(
        (listing) => place && distance(place, listing.place) <= Number(value),
      );
      const option = { value, label: inKilometres(value) };
      return showBucket(search, option, value === radius, near.length, { distance: value });
    });
    return {
      key: "distance",
      type: "geolocation",
      label: { en: "Location", el: "Τοποθεσία", bg: "Местоположение" },
      selected: Boolean(place),
      place: place && showPlace(place),
      buckets: place ? buckets : [],
    };
  },
};
