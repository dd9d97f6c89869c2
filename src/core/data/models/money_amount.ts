import { groupThousands } from "@/packages/localization/group_thousands";
import type { Field } from "@/packages/record/field";
import { custom, int, of, real, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** A sum of money in whole euro cents, and the prices it came from. */
export class MoneyAmount extends record({
  campaignType: text().opt(),
  discountedCost: int().opt(),
  marketingCost: int().opt(),
  originalCost: int(),
  finalCost: int(),
}) {
  static readonly zero = MoneyAmount.fromCents(0);

  static fromCents(cents: number): MoneyAmount {
    return new MoneyAmount({ originalCost: cents, finalCost: cents });
  }

  /** Takes euros as a person typed them, rounded to the nearest cent. */
  static fromEuro(euros: number): MoneyAmount {
    if (!Number.isFinite(euros)) throw new RangeError(`${euros} is no amount of money`);
    return MoneyAmount.fromCents(Math.sign(euros) * Math.round(Math.abs(euros * 100)));
  }

  get amountInEuroFormatted(): string {
    return formatEuros(this.finalCost);
  }

  get originalAmountInEuroFormatted(): string {
    return formatEuros(this.originalCost);
  }

  /** Only for an amount that has a marketing cost. */
  get marketingAmountInEuroFormatted(): string {
    return formatEuros(this.marketingCost ?? 0);
  }

  get amountInEuroFormattedWithoutEuro(): string {
    return formatCents(this.finalCost);
  }
}

/** Writes cents as "1.234,50", the same in every language of the app. */
function formatCents(cents: number): string {
  const sum = Math.abs(cents);
  const euros = groupThousands(Math.floor(sum / 100));
  return `${cents < 0 ? "-" : ""}${euros},${String(sum % 100).padStart(2, "0")}`;
}

/** The sign stays on one line with its amount. */
const formatEuros = (cents: number) =>
  `${cents < 0 ? "-" : ""}€\u00A0${formatCents(Math.abs(cents))}`;

/** The server sends an integer of cents. */
export const cents = (): Field<MoneyAmount> => {
  const { kind } = int();
  return custom(
    (value) => MoneyAmount.fromCents(kind.read(value)),
    (amount) => amount.finalCost,
  );
};

/** The server sends an object with the original and the final cost. */
export const costMap = (): Field<MoneyAmount> => of(() => MoneyAmount);

/** The server sends cents or an object with costs. */
export const centsOrCostMap = (): Field<MoneyAmount> =>
  custom(
    (value) => (typeof value === "number" ? cents() : costMap()).kind.read(value),
    (amount) => amount.toJson(),
  );

/** The server sends a number of euros. */
export const euros = (): Field<MoneyAmount> => {
  const { kind } = real();
  return custom(
    (value) => MoneyAmount.fromEuro(kind.read(value)),
    (amount) => amount.finalCost / 100,
  );
};
