import { MoneyAmount } from "@/core/data/models/money_amount";
import { transformFormattedDoubleToDouble } from "@/core/data/models/number_formats";

/** "1.234,56" as money; undefined when the text is no amount. */
export function typedAmount(text: string): MoneyAmount | undefined {
  const euros = transformFormattedDoubleToDouble(text);
  return euros === undefined ? undefined : MoneyAmount.fromEuro(euros);
}

export interface Limits {
  readonly min: MoneyAmount;
  readonly max: MoneyAmount;
}

/** On which side of the limits an amount lies; undefined for one between them. */
export function offLimits(amount: MoneyAmount, limits: Limits) {
  if (amount.finalCost > limits.max.finalCost) return "tooMuch";
  if (amount.finalCost < limits.min.finalCost) return "tooLittle";
  return undefined;
}
