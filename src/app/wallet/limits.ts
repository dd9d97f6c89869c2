import type { MoneyAmount } from "@/core/data/models/money_amount";

export interface Limits {
  readonly min: MoneyAmount;
  readonly max: MoneyAmount;
}

/** Gives undefined for an amount between the limits. */
export function offLimits(amount: MoneyAmount, limits: Limits) {
  if (amount.finalCost > limits.max.finalCost) return "tooMuch";
  if (amount.finalCost < limits.min.finalCost) return "tooLittle";
  return undefined;
}
