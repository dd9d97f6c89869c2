import { getCountries } from "libphonenumber-js";
import { expect, it } from "vitest";
import { toCountryCode } from "./countries";
import {
  formatWhileTyping,
  internationalForm,
  isValid,
  parseInternational,
  parseNational,
} from "./numbering_plans";

it.each([
  ["GR", "691 234 5678", "+306912345678", true],
  ["BG", "088 812 3456", "+359888123456", true],
  ["CY", "99-123456", "+35799123456", true],
  ["CY", "6912345678", "+3576912345678", false],
  ["GR", "69", "+3069", false],
] as const)("a number of %s typed as %s", (country, typed, international, isWhole) => {
  const phone = parseNational(country, typed);
  expect(internationalForm(phone)).toBe(international);
  expect(isValid(phone)).toBe(isWhole);
  if (isWhole) expect(parseInternational(international)).toEqual(phone);
});

it("groups digits as the country does", () => {
  expect(formatWhileTyping("+6912345678", "GR")).toBe("691 234 5678");
});

it("knows the countries that have a plan, and no others", () => {
  expect(getCountries().map(toCountryCode)).toEqual(getCountries());
  for (const code of ["ZZ", "gr", "D", ""])
    expect(() => toCountryCode(code)).toThrow("country code");
});
