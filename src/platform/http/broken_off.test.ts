import { expect, it } from "vitest";
import { isBrokenOff } from "./broken_off";

it.each([
  ['{"items":[1,2]', undefined, true],
  ['[{"id":"7"}', undefined, true],
  ["{", undefined, true],
  [' {"items":[]}\n', undefined, false],
  ["[]", undefined, false],
  ["null", undefined, false],
  ['"done"', undefined, false],
  ["<html>", undefined, false],
  ["", "17", true],
  ["", "0", false],
  ["", undefined, false],
])("of the answer %j with %s bytes something is missing: %s", (text, length, expected) => {
  const headers = {
    "content-type": "application/json",
    ...(length && { "content-length": length }),
  };
  expect(isBrokenOff(text, new Response(null, { headers }))).toBe(expected);
});
