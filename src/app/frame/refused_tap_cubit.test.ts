import { setTimeout as wait } from "node:timers/promises";
import { expect, it } from "vitest";
import { noteTap, stretchTap } from "@/packages/zarnel_ui/last_tap";
import { isTapped } from "./refused_tap_cubit";

it.each([
  ["a change", "POST", 60_000, true],
  ["what the tap asked for", "GET", 5, true],
  ["what the app asks for later", "GET", 60_000, false],
  ["what the app had asked for before", "GET", -5, false],
])("a tap waits for the answer to %s: %s after %i ms, %s", (_, method, afterMs, expected) => {
  noteTap();
  expect(isTapped({ method, askedAt: performance.now() + afterMs })).toBe(expected);
});

it("a tap also waits for what its page asks for, when the page's code was long on its way", async () => {
  noteTap();
  const askedAtOnce = performance.now();
  await stretchTap(wait(1100));
  expect(isTapped({ method: "GET", askedAt: askedAtOnce })).toBe(true);
  expect(isTapped({ method: "GET", askedAt: performance.now() })).toBe(true);
  expect(isTapped({ method: "GET", askedAt: performance.now() + 1000 })).toBe(false);
});
