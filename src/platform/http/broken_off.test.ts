import { expect, it } from "vitest";
import { isBrokenOff } from "./broken_off";

const json = { "content-type": "application/json" };

it.each([
  ['{"items":[1,2]', json, true],
  ['[{"id":"7"}', json, true],
  ["{", {}, true],
  [' {"items":[]}\n', json, false],
  ["[]", json, false],
  ["null", json, false],
  ['"done"', json, false],
  ["<html>", {}, false],
  ["", json, true],
  ["", { ...json, "content-length": "0" }, false],
  ["", {}, false],
])("of the answer %j with %j something is missing: %s", (text, headers, expected) => {
  expect(isBrokenOff(text, new Response(null, { headers }))).toBe(expected);
});
