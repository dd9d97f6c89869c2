import { deviceLanguage } from "../device";
import { fetchJson } from "../fetch_json";

export interface PlacePrediction {
  placeId: string;
  fullText: string;
}

interface Answer {
  status: string;
  predictions: { place_id: string; description: string }[];
}

/** Completes what a user types into places of the given countries (two-letter codes). */
export class PlaceAutocomplete {
  constructor(
    private readonly host: string,
    private readonly key: string,
  ) {}

  async find(query: string, countries: string[]): Promise<PlacePrediction[]> {
    const parameters = new URLSearchParams({
      input: query,
      components: countries.map((country) => `country:${country.toLowerCase()}`).join("|"),
      language: deviceLanguage(),
      key: this.key,
    });
    const address = `${this.host}/maps/api/place/autocomplete/json?${parameters}`;
    try {
      const { status, predictions } = (await fetchJson(address)) as Answer;
      if (status !== "OK" && status !== "ZERO_RESULTS") throw new Error(`It answered ${status}`);
      return predictions.map((found) => ({ placeId: found.place_id, fullText: found.description }));
    } catch (cause) {
      throw new Error("The places for a text can't be had", { cause });
    }
  }
}
