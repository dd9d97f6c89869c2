import { expect, it } from "vitest";
import { isOnTheWayToEnd, Scroll } from "./scroll";

it.each([
  ["a page that doesn't fill the screen", 500, 0, true],
  ["the top of a short page", 5000, 0, false],
  ["far down a short page", 5000, 3000, true],
  ["two thirds of a long page", 60_000, 41_000, false],
  ["a few screens before the end of a long page", 60_000, 55_000, true],
])("%s is near enough to its end to load more: %4$s", (_, content, offset, isNear) => {
  const scroll = new Scroll();
  scroll.update({ viewport: 800, content, offset });
  expect(isOnTheWayToEnd(scroll)).toBe(isNear);
});
