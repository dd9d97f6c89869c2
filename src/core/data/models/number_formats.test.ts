import { expect, it } from "vitest";
import {
  transformDoubleToFormattedString,
  transformFormattedDoubleToDouble,
} from "./number_formats";

it.each([
  [1234.5, "1.234,50"],
  [0.1 + 0.2, "0,30"],
  [-1000000, "-1.000.000,00"],
])("writes and reads the amount %d", (amount, text) => {
  expect(transformDoubleToFormattedString(amount)).toBe(text);
  expect(transformFormattedDoubleToDouble(text)).toBeCloseTo(amount);
});

it("reads no amount from a text", () => {
  expect(["", "12 κιλά", "-", "1,2,3"].map(transformFormattedDoubleToDouble)).toEqual([
    undefined,
    undefined,
    undefined,
    undefined,
  ]);
});
