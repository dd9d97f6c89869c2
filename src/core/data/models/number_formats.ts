import { MoneyAmount } from "./money_amount";

/** Writes 1234.5 as "1.234,50". */
export const transformDoubleToFormattedString = (amount: number): string =>
  MoneyAmount.fromEuro(amount).amountInEuroFormattedWithoutEuro;

/** Reads "1.234,50" as 1234.5, and gives undefined when the text is no number. */
export function transformFormattedDoubleToDouble(text: string): number | undefined {
  const plain = text.replaceAll(".", "").replaceAll(",", ".").trim();
  return /^[+-]?(\d+\.?\d*|\.\d+)$/.test(plain) ? Number(plain) : undefined;
}

/** Reads "1.234,56" as money, and gives undefined when the text is no amount. */
export function typedAmount(text: string): MoneyAmount | undefined {
  const euros = transformFormattedDoubleToDouble(text);
  return euros === undefined ? undefined : MoneyAmount.fromEuro(euros);
}

/** Writes a fraction in per cent with no more decimals than it needs: 0.015 as "1.5". */
export const percentOf = (fraction: number, mostDecimals: number): string =>
  String(Number((fraction * 100).toFixed(mostDecimals)));

/** Writes 0.245 as "24.5%". */
export const percentageFormatted = (fraction: number): string => `${percentOf(fraction, 2)}%`;
