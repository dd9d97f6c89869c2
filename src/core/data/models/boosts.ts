import { fail } from "@/packages/record/field";
import { custom, dateTime, int, list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { word } from "@/packages/record/word";
import { Listing } from "./listing";
import { cents } from "./money_amount";
import { percentageFormatted } from "./number_formats";
import { packageType } from "./package_types";

/** The server writes 24 % as 0.24, in some answers as a text. */
const fraction = () =>
  custom((value) => {
    const isGiven = typeof value === "number" || (typeof value === "string" && value.trim() !== "");
    return isGiven && Number.isFinite(Number(value)) ? Number(value) : fail("fraction", value);
  });

export class BoostItem extends record({
  id: text(),
  package: text(),
  vatRate: fraction(),
  vatAmount: cents().opt(),
  price: cents().opt(),
  totalPrice: cents().opt(),
  listing: of(() => Listing).key("ad"),
}) {}

/** An order with another status is one that has yet to be paid. */
export type BoostOrderStatus =
  | "payment_pending_authorization"
  | "payment_attempt_failed"
  | "payment_pending_provider_action"
  | "unexpected_error_occured"
  | "payment_received";

export class BoostedAdsOrder extends record({
  id: text(),
  status: word<BoostOrderStatus>(),
  vatRate: fraction(),
  /** The cost without the tax. */
  cost: cents().opt(),
  totalCost: cents().opt(),
  vatAmount: cents().opt(),
  createdAt: dateTime(),
  items: list(of(() => BoostItem)),
  package: packageType(),
}) {
  get canBeCancelled(): boolean {
    return (
      this.status === "payment_attempt_failed" || this.status === "payment_pending_authorization"
    );
  }

  get getFormatedVatRate(): string {
    return percentageFormatted(this.vatRate);
  }
}

export class Package extends record({
  price: cents(),
  marketingPrice: cents(),
  /** The price before a discount. */
  marketingUndiscountedPrice: cents().opt(),
  packageType: packageType().key("name"),
  /** The duration in days. */
  duration: int(),
}) {}

export class CalculatedBoostCosts extends record(
  {
    fixedFee: cents(),
    vatRate: fraction(),
    vatAmount: cents(),
    cost: cents(),
    totalCost: cents(),
    totalDiscountRate: fraction(),
  },
  { checked: { packageName: text(), packagePrice: int(), packageQuantity: int() } },
) {}

export class BoostOrderCreate extends record({
  packages: list(of(() => Package)),
  items: list(of(() => Listing)),
  costs: of(() => CalculatedBoostCosts),
}) {}

/** What became of boosting one listing; without an order there is nothing to pay. */
export class BoostedAdOrder extends record({
  order: of(() => BoostedAdsOrder).opt(),
  listing: of(() => Listing).key("ad"),
  package: text(),
}) {}

export class FreeBoostPromoPackage extends record({ name: packageType() }) {}

export class AdBoostPromo extends record({ package: of(() => FreeBoostPromoPackage) }) {}

export class FreeBoostPromo extends record({ adBoostPromo: of(() => AdBoostPromo).opt() }) {}

export class AvailableBoostPackages extends record({
  packages: list(of(() => Package)),
  adBoostPromo: of(() => AdBoostPromo).opt(),
}) {}
