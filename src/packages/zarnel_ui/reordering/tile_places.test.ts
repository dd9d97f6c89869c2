import { expect, it } from "vitest";
import { placeAt, placeWhile } from "./tile_places";

it.each([
  { from: 0, moved: [1.2, 0.3], to: 1 },
  { from: 0, moved: [2.4, 1.1], to: 5 },
  { from: 4, moved: [-0.4, -0.6], to: 1 },
  { from: 4, moved: [-5, -5], to: 0 },
  { from: 2, moved: [0.8, 0], to: 2 },
  { from: 1, moved: [0, 9], to: 7 },
] as const)("a tile that is taken from $from by $moved lands at $to", ({ from, moved, to }) => {
  expect(placeAt(from, moved, 8)).toBe(to);
});

it("the other tiles close the gap, and make room", () => {
  const tiles = [..."abcdef"];
  const after = (from: number, to: number) => {
    const places = tiles.map((_, index) => placeWhile(index, from, to));
    return tiles.map((_, place) => tiles[places.indexOf(place)]).join("");
  };
  expect(after(1, 4)).toBe("acdebf");
  expect(after(4, 1)).toBe("aebcdf");
  expect(after(2, 2)).toBe("abcdef");
});
