import { expect, test } from "vitest";
import { characterBoundary } from "./text_cut";

test.each([
  ["plain", 3, 3],
  ["plain", 5, 5],
  ["a👍b", 2, 1],
  ["a👍🏽b", 3, 1],
  ["a👨‍👩‍👧b", 4, 1],
  ["Και\u0301 ", 3, 2],
  ["", 0, 0],
])("%j cut at %i ends at %i", (text, length, end) => {
  expect(characterBoundary(text, length)).toBe(end);
});
