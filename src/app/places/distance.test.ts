import { expect, it } from "vitest";
import { kilometresBetween } from "./distance";

const athens = [37.9838, 23.7275] as const;

it.each([
  ["the same point", athens, athens, 0],
  ["Thessaloniki", athens, [40.6401, 22.9444], 303],
  ["a point 12.4 km to the north", athens, [38.0955, 23.7275], 12],
  ["a quarter of the equator", [0, 0], [0, 90], 10019],
  ["the other side of the earth", [0, 0], [0.5, 179.5], 19936],
] as const)("from there to %s", (_, from, to, kilometres) => {
  const [start, end] = [from, to].map(([latitude, longitude]) => ({ latitude, longitude }));
  expect(kilometresBetween(start!, end!)).toBe(kilometres);
});
