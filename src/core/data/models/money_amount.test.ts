import { describe, expect, it } from "vitest";
import { cents, centsOrCostMap, MoneyAmount } from "./money_amount";

describe("MoneyAmount", () => {
  it.each([
    [123456, "€\u00A01.234,56", "1.234,56"],
    [5, "€\u00A00,05", "0,05"],
    [0, "€\u00A00,00", "0,00"],
    [100000000, "€\u00A01.000.000,00", "1.000.000,00"],
    [-150, "-€\u00A01,50", "-1,50"],
  ])("shows %i cents as %s", (amount, withSign, without) => {
    const money = MoneyAmount.fromCents(amount);
    expect(money.amountInEuroFormatted).toBe(withSign);
    expect(money.amountInEuroFormattedWithoutEuro).toBe(without);
  });

  it.each([
    [12.345, 1235],
    [-12.345, -1235],
    [19.99, 1999],
    [1.005, 100],
    [2.5, 250],
  ])("makes %d euros %i cents", (euros, expected) => {
    expect(MoneyAmount.fromEuro(euros).equals(MoneyAmount.fromCents(expected))).toBe(true);
  });

  it("refuses what is no number", () => {
    expect(() => MoneyAmount.fromEuro(Number.NaN)).toThrow(RangeError);
  });

  it("is read from cents or from a cost map", () => {
    const map = { original_cost: 500, final_cost: 400, campaign_type: "spring" };
    const { kind } = centsOrCostMap();
    expect(kind.read(map)).toMatchObject({ originalCost: 500, finalCost: 400 });
    expect(kind.read(400).equals(kind.read(map))).toBe(false);
    expect(() => kind.read({ final_cost: 400 })).toThrow('"original_cost" is missing');
    expect(() => cents().kind.read(map)).toThrow("expected integer");
  });
});
