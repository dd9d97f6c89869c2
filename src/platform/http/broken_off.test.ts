import { expect, it } from "vitest";
import { isBrokenOff } from "./broken_off";

it.each([
  ['{"items":[1,2]', true],
  ['[{"id":"7"}', true],
  ["{", true],
  [' {"items":[]}\n', false],
  ["[]", false],
  ["", false],
  ["null", false],
  ['"done"', false],
  ["<html>", false],
])("of the answer %j the end is missing: %s", (text, expected) => {
  expect(isBrokenOff(text)).toBe(expected);
});
