import { expect, it } from "vitest";
import { lastTapAt, noteTap } from "@/packages/zarnel_ui/last_tap";
import { isTapped } from "./refused_tap_cubit";

it.each([
  ["a change", "POST", 60_000, true],
  ["what the tap asked for", "GET", 5, true],
  ["what the app asks for later", "GET", 60_000, false],
  ["what the app had asked for before", "GET", -5, false],
])("a tap waits for the answer to %s: %s after %i ms, %s", (_, method, afterMs, expected) => {
  noteTap();
  expect(isTapped({ method, askedAt: lastTapAt() + afterMs })).toBe(expected);
});
