import { describe, expect, it } from "vitest";
import { BoostedAdsOrder, CalculatedBoostCosts, Package } from "./boosts";
import { percentageFormatted } from "./number_formats";

const order = {
  id: "1",
  status: "payment_received",
  vat_rate: "0.24",
  created_at: "2026-03-01T10:00:00Z",
  items: [],
  package: "weeks_1",
};

describe("an order of boosts", () => {
  it.each([
    ["0.24", "24%"],
    ["0.2", "20%"],
    ["0.05", "5%"],
    ["0.245", "24.5%"],
    [0.07, "7%"],
    [0, "0%"],
  ])("with the tax rate %j shows %s", (vat_rate, expected) => {
    expect(BoostedAdsOrder.fromJson({ ...order, vat_rate }).getFormatedVatRate).toBe(expected);
  });

  it.each([
    ["payment_attempt_failed", true],
    ["payment_pending_authorization", true],
    ["payment_received", false],
  ])("with the status %s can be cancelled: %s", (status, expected) => {
    expect(BoostedAdsOrder.fromJson({ ...order, status }).canBeCancelled).toBe(expected);
  });
});

it("a quote may have its discount as a text", () => {
  const amounts = { fixed_fee: 0, vat_amount: 120, cost: 500, total_cost: 620 };
  const chosen = { package_name: "weeks_1", package_price: 500, package_quantity: 1 };
  const read = (total_discount_rate: unknown) =>
    CalculatedBoostCosts.fromJson({ ...amounts, ...chosen, vat_rate: 0, total_discount_rate });
  expect(percentageFormatted(read("0.125").totalDiscountRate)).toBe("12.5%");
  expect(() => read("")).toThrow("total_discount_rate");
});

it("a package of an unknown kind can't be sold", () => {
  const offered = { price: 500, marketing_price: 620, duration: 14 };
  expect(Package.fromJson({ ...offered, name: "14_days_v2" }).packageType).toBe("14_days_v2");
  expect(() => Package.fromJson({ ...offered, name: "a_year" })).toThrow("name");
});
