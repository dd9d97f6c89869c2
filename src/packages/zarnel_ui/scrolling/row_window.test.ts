import { expect, it } from "vitest";
import { rowAt, rowTops } from "./row_window";

it("finds the row at a height, also among rows of different heights", () => {
  const heights = [300, 300, 0, 48, 300];
  const tops = rowTops(heights.length, (index) => heights[index] as number);
  expect(tops).toEqual([0, 300, 600, 600, 648, 948]);
  const found = [-50, 0, 299, 300, 600, 647, 648, 5000].map((height) => rowAt(tops, height));
  expect(found).toEqual([0, 0, 0, 1, 3, 3, 4, 4]);
  expect(
    rowAt(
      rowTops(0, () => 300),
      100,
    ),
  ).toBe(0);
});
