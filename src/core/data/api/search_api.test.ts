import { expect, it } from "vitest";
import { SearchFilter } from "../models/search_filter";
import { getSearchParams } from "./search_api";

const bucket = (value: string, selected = false) => ({ value, label: value, selected });
const filter = (json: object) => SearchFilter.fromJson({ selected: false, ...json });

it.each([
  [
    { key: "size", type: "multi", buckets: [bucket("s", true), bucket("m"), bucket("l", true)] },
    { size: "s,l" },
  ],
  [{ key: "size", type: "multi", buckets: [bucket("s")] }, { size: "" }],
  [
    {
      key: "year",
      type: "minmax",
      selected: true,
      min: { buckets: [bucket("2010", true)] },
      max: { buckets: [bucket("2020")] },
    },
    { year_min: "2010", year_max: null },
  ],
  [
    {
      key: "price",
      type: "range-form",
      ranges: { min: { key: "price_min", value: 100 }, max: { key: "price_max" } },
    },
    { price_min: "100.0" },
  ],
  [
    {
      key: "distance",
      type: "geolocation",
      selected: true,
      place: { id: "7" },
      buckets: [bucket("10", true)],
    },
    { place_id: "7", distance: "10" },
  ],
  [
    { key: "distance", type: "geolocation" },
    { place_id: null, distance: null },
  ],
  [{ key: "brand", type: "simple", selected: true, buckets: [bucket("b", true)] }, { brand: "b" }],
  [{ key: "category", type: "category", buckets: [bucket("b")] }, { category: null }],
  [{ key: "era", type: "timeline", selected: true, buckets: [bucket("b", true)] }, { era: "b" }],
])("saves the choice of %j", (json, expected) => {
  expect(getSearchParams(undefined, [filter(json)])).toEqual({ q: null, ...expected });
});

it("saves the query and the sorting", () => {
  expect(getSearchParams("chair", [], "newest")).toEqual({ q: "chair", sort: "newest" });
});
