import { beforeEach, expect, it, vi } from "vitest";
import { Place } from "@/core/data/models/place";
import { GooglePlace } from "@/packages/google_places/google_place";
import {
  GetLocationByAddress,
  GetLocationByGpsReversal,
  GetLocationByPrediction,
  LocationBloc,
  type LocationEvent,
  LocationFailed,
  LocationLoading,
  LocationPlaceLoaded,
  LocationPredictionSelected,
  PlacesLoaded,
} from "./location_bloc";

const athens = { placeId: "ath", fullText: "Athens, Greece" };
const geometry = { location: { lat: 37.98, lng: 23.73 } };

const places = {
  getPlaceDetails: async (_: string, id: string) => {
    if (id === "lost") throw new Error("offline");
    return GooglePlace.fromJson(id === "ath" ? { geometry } : {});
  },
  geocode: async (_: string, { lat }: { lat: number }) => {
    if (lat > 90) throw new Error("no such place");
    return lat === 0 ? [] : [GooglePlace.fromJson({ place_id: "near", geometry })];
  },
};
const autocomplete = { find: async () => [athens] };

beforeEach(() => {
  vi.useFakeTimers();
});

async function statesAfter(...events: LocationEvent[]): Promise<unknown[]> {
  const bloc = new LocationBloc(places, autocomplete, "en");
  const states: unknown[] = [];
  bloc.stream.subscribe((state) => states.push(state));
  for (const event of events) {
    bloc.add(event);
    await vi.advanceTimersByTimeAsync(400);
  }
  return states;
}

const placeAt = (id: string, regionAddress: string, lat: number, lng: number) =>
  new LocationPlaceLoaded(
    Place.fromJson({ id, region_address: regionAddress, coords: { lat, lng } }),
  );

it.each<[string, LocationEvent, unknown[]]>([
  ["nothing typed", new GetLocationByAddress("", "gr"), []],
  ["a short address", new GetLocationByAddress("Ath", "gr"), [new PlacesLoaded([])]],
  [
    "an address",
    new GetLocationByAddress("Athe", "gr"),
    [new PlacesLoaded([]), new LocationLoading(), new PlacesLoaded([athens])],
  ],
  [
    "a suggestion to be located",
    new LocationPredictionSelected(athens),
    [placeAt("ath", "Athens, Greece", 37.98, 23.73)],
  ],
  [
    "a suggestion that lies nowhere",
    new LocationPredictionSelected({ placeId: "x", fullText: "X" }),
    [placeAt("x", "X", 0, 0)],
  ],
  [
    "a suggestion by name",
    new GetLocationByPrediction(athens),
    [placeAt("ath", "Athens, Greece", 0, 0)],
  ],
  ["a position", new GetLocationByGpsReversal(38, 23), [placeAt("near", "", 37.98, 23.73)]],
  ["a position at sea", new GetLocationByGpsReversal(0, 0), [new LocationFailed()]],
  ["a position that fails", new GetLocationByGpsReversal(99, 0), [new LocationFailed()]],
])("%s", async (_, event, states) => {
  expect(await statesAfter(event)).toEqual(states);
});

it("keeps the suggestions when one of them can't be located", async () => {
  const found = new PlacesLoaded([athens]);
  const states = await statesAfter(
    new GetLocationByAddress("Athe", "gr"),
    new LocationPredictionSelected({ placeId: "lost", fullText: "" }),
  );
  expect(states.slice(-3)).toEqual([found, new LocationFailed(), found]);
});

it("tells of a place that is chosen again, as it may have been removed meanwhile", async () => {
  const choice = new GetLocationByPrediction(athens);
  expect(await statesAfter(choice, choice)).toHaveLength(2);
});

it("stops loading when the address is cleared during its look-up", async () => {
  vi.spyOn(autocomplete, "find").mockReturnValueOnce(new Promise(() => {}));
  const states = await statesAfter(
    new GetLocationByAddress("Athens", "gr"),
    new GetLocationByAddress("", "gr"),
  );
  expect(states.at(-1)).toEqual(new PlacesLoaded([]));
});
