import { bool, int, of, real, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { euros, MoneyAmount } from "./money_amount";

class PriceKind extends record({ name: text(), label: text() }) {}

export class PriceDetails extends record({
  /** The amount in euros. */
  amount: real().opt(),
  type: of(() => PriceKind),
}) {
  /** The price isn't known. */
  static readonly empty = new PriceDetails({ type: new PriceKind({ name: "", label: "" }) });

  get formatted(): string {
    if (this.amount === undefined) return this.type.label;
    return MoneyAmount.fromEuro(this.amount).amountInEuroFormatted;
  }
}

/** A kind of price that a category offers to its sellers. */
export class PriceType extends record({
  value: int(),
  label: text(),
  /** Where the server doesn't say, an amount may be given but isn't asked for. */
  allowAmount: bool().opt(),
  allowBids: bool().opt(),
  requireBids: bool().opt(),
  allowEscrow: bool().or(true),
}) {}

/** A suggested offer. */
export class PriceOption extends record({ amount: euros(), subtitle: text() }) {}
