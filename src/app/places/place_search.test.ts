import { beforeEach, expect, it, vi } from "vitest";
import type { PlacePrediction } from "@/platform/place_autocomplete";
import { PlaceSearch } from "./place_search";

const prediction = (fullText: string): PlacePrediction => ({ placeId: fullText, fullText });

beforeEach(() => void vi.useFakeTimers());

/** "slow" is answered after a second, "fail" not at all, everything else at once. */
const find = vi.fn(async (query: string) => {
  if (query.startsWith("slow")) await new Promise((resolve) => setTimeout(resolve, 1000));
  if (query.startsWith("fail")) throw new Error("no connection");
  return [prediction(query)];
});

async function type(search: PlaceSearch, text: string, wait = 400) {
  search.search(text);
  await vi.advanceTimersByTimeAsync(wait);
  return {
    found: search.state.predictions.map((each) => each.fullText),
    isSearching: search.state.isSearching,
  };
}

it("asks once the user pauses, with three letters or more", async () => {
  find.mockClear();
  const search = new PlaceSearch({ find }, "Athens");
  await type(search, "Pa", 100);
  await type(search, "Pat", 100);
  expect(await type(search, "Patr")).toEqual({ found: ["Patr"], isSearching: false });
  expect(find.mock.calls).toEqual([["Patr", ["GR", "BG", "CY"]]]);
  expect((await type(search, "Pa")).found).toEqual([]);
  expect((await type(search, "Athens")).found).toEqual([]);
  expect(find).toHaveBeenCalledTimes(1);
});

it("takes only the answer to the newest text", async () => {
  const search = new PlaceSearch({ find }, "", "gr");
  expect(await type(search, "slowly")).toEqual({ found: [], isSearching: true });
  expect((await type(search, "quick")).found).toEqual(["quick"]);
  await type(search, "slower");
  expect(await type(search, "", 2000)).toEqual({ found: [], isSearching: false });
});

it("keeps what it found when a search fails, and stops waiting", async () => {
  const search = new PlaceSearch({ find }, "");
  await type(search, "quick");
  expect(await type(search, "failing")).toEqual({ found: ["quick"], isSearching: false });
});
