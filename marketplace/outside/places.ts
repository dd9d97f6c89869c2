import type { FastifyInstance, FastifyRequest } from "fastify";
import { queryOf } from "../http/input.ts";
import { chooseLanguage, inLanguage, type Language } from "../http/language.ts";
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
    const found = countries
      .flatMap((code) => places[code])
      .filter((place) => Object.values(place.label).some((label) => plain(label).includes(wanted)))
      .slice(0, 5);
    const offer = ({ id, label }: Place, street = "") => ({
      place_id: id,
      description: `${street}${inLanguage(label, language)}`,
    });
    if (found.length > 0) return { status: "OK", predictions: found.map((place) => offer(place)) };

    // It knows no streets: any may be in the first places of the country.
    const { sites } = server.world;
    const home =
      countries.find((code) => sites[code].language === language) ?? countries[0] ?? "gr";
    const first = places[home].slice(0, 3);
    return { status: "OK", predictions: first.map((place) => offer(place, `${input}, `)) };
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
      formatted_address: inLanguage(nearest.label, language),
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
