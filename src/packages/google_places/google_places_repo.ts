import {
  GeocodeSearchResponse,
  type Geometry,
  type GooglePlace,
  PlaceDetailsResponse,
} from "./google_place";

/** A look-up at the places web service failed; `cause` tells why. */
export class GooglePlacesResourceException extends Error {}
export class PlaceDetailsException extends GooglePlacesResourceException {}
export class GeocodeException extends GooglePlacesResourceException {}

export class GooglePlacesRepo {
  constructor(
    private readonly fetchJson: (url: string) => Promise<unknown>,
    private readonly host: string,
    private readonly key: string,
  ) {}

  async getPlaceDetails(language: string, placeId: string): Promise<GooglePlace> {
    try {
      const query = { place_id: placeId, language, key: this.key, fields: "geometry" };
      const answer = await this.ask("place/details", query);
      return successful(PlaceDetailsResponse.fromJson(answer)).result;
    } catch (cause) {
      throw new PlaceDetailsException("The place's details can't be had", { cause });
    }
  }

  async geocode(language: string, { lat, lng }: Geometry): Promise<readonly GooglePlace[]> {
    try {
      const query = { latlng: `${decimal(lat)},${decimal(lng)}`, language, key: this.key };
      return successful(GeocodeSearchResponse.fromJson(await this.ask("geocode", query))).results;
    } catch (cause) {
      throw new GeocodeException("The places at this position can't be had", { cause });
    }
  }

  private ask(service: string, query: Record<string, string>): Promise<unknown> {
    return this.fetchJson(`${this.host}/maps/api/${service}/json?${new URLSearchParams(query)}`);
  }
}

/** The service tells success in its answer, not in the HTTP status. */
function successful<T extends { readonly status: string }>(answer: T): T {
  if (answer.status === "OK" || answer.status === "ZERO_RESULTS") return answer;
  throw new Error(`The places service answered ${answer.status}`);
}

const decimal = (value: number) => (Number.isInteger(value) ? value.toFixed(1) : String(value));
