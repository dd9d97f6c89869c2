import type { FastifyInstance, FastifyRequest } from "fastify";
import { queryOf } from "../http/input.ts";
import { chooseLanguage, type Language } from "../http/language.ts";
import { plain } from "../search/words.ts";
import { type Place, places, placeWithId } from "../world/places.ts";
import { siteCodes } from "../world/site_code.ts";

/** Stands in for the places web service. */
export async function placesService(server: FastifyInstance) {
  const path = "/outside/places/maps/api";

  server.get(`${path}/place/autocomplete/json`, async (request) => {
    const { input = "", components = "" } = queryOf(request);
    const language = languageOf(request);
    const countries = siteCodes.filter(
      (code) => !components || components.includes(`country:${code}`),
    );
    const wanted = plain(input);
    const known = countries.flatMap((code) => places[code]);
    const found = known.filter((place) =>
      Object.values(place.label).some((label) => plain(label).includes(wanted)),
    );
    const predictions = (found.length > 0 ? found : known.slice(0, 3)).map((place) => ({
      place_id: place.id,
      // It knows no streets, and takes any for one of the first places.
      description: found.length > 0 ? place.label[language] : `${input}, ${place.label[language]}`,
    }));
    return { status: "OK", predictions: predictions.slice(0, 5) };
  });

  server.get(`${path}/place/details/json`, async (request) => {
    const place = placeWithId(queryOf(request).place_id ?? "");
    if (!place) return { status: "INVALID_REQUEST", html_attributions: [], result: {} };
    return { status: "OK", html_attributions: [], result: { geometry: geometry(place) } };
  });

  server.get(`${path}/geocode/json`, async (request) => {
    const [lat = Number.NaN, lng = Number.NaN] = (queryOf(request).latlng ?? "")
      .split(",")
      .map(Number);
    if (Number.isNaN(lat) || Number.isNaN(lng)) return { status: "INVALID_REQUEST", results: [] };
    const distance = (place: Place) => Math.hypot(place.lat - lat, place.lng - lng);
    const [nearest] = Object.values(places)
      .flat()
      .sort((a, b) => distance(a) - distance(b));
    if (!nearest || distance(nearest) > 3) return { status: "ZERO_RESULTS", results: [] };
    const language = languageOf(request);
    const result = {
      place_id: nearest.id,
      formatted_address: nearest.label[language],
      geometry: geometry(nearest),
      types: ["locality"],
    };
    return { status: "OK", results: [result] };
  });
}

function languageOf(request: FastifyRequest): Language {
  return chooseLanguage(queryOf(request).language, request.lang);
}

const geometry = ({ lat, lng }: Place) => ({ location: { lat, lng } });
