import type { Place } from "@/core/data/models/place";
import { locate } from "@/core/locator";
import { settings } from "@/core/settings";
import { PlaceAutocomplete } from "@/platform/place_autocomplete";
import { LocationBloc } from "./location_bloc";

export const placeAutocomplete = () =>
  new PlaceAutocomplete(settings.placesHost, settings.placesId);

export const createLocationBloc = (initialPlace?: Place) =>
  new LocationBloc(locate("googlePlacesRepo"), placeAutocomplete(), locate("environment").locale, {
    initialPlace,
  });
