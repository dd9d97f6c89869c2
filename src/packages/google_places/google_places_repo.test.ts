import { describe, expect, it, vi } from "vitest";
import { Geometry } from "./google_place";
import { GeocodeException, GooglePlacesRepo, PlaceDetailsException } from "./google_places_repo";

const location = { location: { lat: 37.98, lng: 23 } };
const position = new Geometry({ lat: 37.98, lng: 23 });

function answering(answer: unknown) {
  const fetch = vi.fn(async (_url: string) => answer);
  return { fetch, places: new GooglePlacesRepo(fetch, "https://places.example", "k") };
}

describe("GooglePlacesRepo", () => {
  it("finds a place's position and the places at a position", async () => {
    const details = answering({ status: "OK", result: { geometry: location, rating: 4 } });
    const place = await details.places.getPlaceDetails("el", "p 1");
    expect(place.geometry?.equals(position)).toBe(true);
    expect(place.geometry?.toJson()).toEqual(location);
    expect(details.fetch.mock.lastCall?.[0]).toBe(
      "https://places.example/maps/api/place/details/json?place_id=p+1&language=el&key=k&fields=geometry",
    );

    const geocode = answering({ status: "ZERO_RESULTS", results: [] });
    expect(await geocode.places.geocode("el", position)).toEqual([]);
    expect(geocode.fetch.mock.lastCall?.[0]).toContain("latlng=37.98%2C23.0&");
  });

  it.each([
    { status: "ZERO_RESULTS" },
    { status: "REQUEST_DENIED", result: {}, results: [] },
    { status: "NEW", result: {}, results: [] },
    { status: "OK", result: { price_level: 5 }, results: [{ business_status: "SOLD" }] },
    "no object",
  ])("fails in its own way on %j", async (answer) => {
    const { places } = answering(answer);
    await expect(places.getPlaceDetails("el", "p")).rejects.toThrow(PlaceDetailsException);
    await expect(places.geocode("el", position)).rejects.toThrow(GeocodeException);
  });
});
