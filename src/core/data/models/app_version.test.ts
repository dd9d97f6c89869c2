import { expect, it } from "vitest";
import { AppVersion } from "./app_version";

it.each([
  ["1.2.3", "1.10.0", true],
  ["2.0.0", "1.9.9", false],
  ["1.2.3", "1.2.3", false],
  [" 4.5.6 ", "4.5.7.1", true],
])("%s is lower than %s: %s", (one, other, expected) => {
  expect(AppVersion.fromString(one).isLowerThan(AppVersion.fromString(other))).toBe(expected);
});

it.each(["1.2", "1.2.3-beta", "one"])("%s is no version", (text) => {
  expect(() => AppVersion.fromString(text)).toThrow("is no version");
});
