import { expect, it } from "vitest";
import { formatWhileTyping, PhoneNumber } from "./phone_number";

it.each([
  ["GR", "691 234 5678", "+306912345678", true],
  ["BG", "088 812 3456", "+359888123456", true],
  ["CY", "99-123456", "+35799123456", true],
  ["CY", "6912345678", "+3576912345678", false],
  ["GR", "69", "+3069", false],
] as const)("a number of %s typed as %s", (country, typed, international, isValid) => {
  const phone = PhoneNumber.fromNational(country, typed);
  expect(phone.international).toBe(international);
  expect(phone.isValid).toBe(isValid);
});

it("groups digits as the country does", () => {
  expect(formatWhileTyping("+6912345678", "GR")).toBe("691 234 5678");
});
