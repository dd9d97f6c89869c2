import { expect, test } from "vitest";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { typedAmount } from "@/core/data/models/number_formats";
import { offLimits } from "./limits";

const limits = { min: MoneyAmount.fromCents(1000), max: MoneyAmount.fromCents(123_456) };
test.each([
  ["9,99", 999, "tooLittle"],
  ["10", 1000, undefined],
  ["1.234,5", 123_450, undefined],
  ["1.234,56", 123_456, undefined],
  ["1.234,57", 123_457, "tooMuch"],
  ["0,29", 29, "tooLittle"],
  [",", undefined, "tooLittle"],
  ["", undefined, "tooLittle"],
])("an amount of '%s' is read to the cent and kept within its limits", (text, cents, problem) => {
  const amount = typedAmount(text);
  expect(amount?.finalCost).toBe(cents);
  expect(offLimits(amount ?? MoneyAmount.zero, limits)).toBe(problem);
});
