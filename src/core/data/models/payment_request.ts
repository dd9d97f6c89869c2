import { type CountryOption, countryCode, countryOf } from "@/core/environment/country_option";
import { fail } from "@/packages/record/field";
import { bool, custom, int, list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { type Courier, courierWith } from "./courier";
import { deliveryMethod } from "./delivery_method";
import { ItemBundle } from "./item_bundle";
import { cents, MoneyAmount } from "./money_amount";
import { Measurements, type ParcelMeasurements, parcelSize } from "./parcel";
import { personName } from "./person_name";

/** A seller asks this person for money. */
export class BuyerDetails extends record(
  {
    id: text(),
    name: personName(),
    lastSeenCountry: custom(
      (code): CountryOption => countryOf(text().kind.read(code)) ?? fail("country of a site", code),
      countryCode,
    ),
  },
  { equality: "identity" },
) {}

/** What the buyer pays for shipping hangs on the parcel's measures. */
export class FormFields extends record({ couriers: list(courierWith("shipping")) }) {
  weightOptions(courierSlug: string): ParcelMeasurements | undefined {
    return this.couriers.find(({ slug }) => slug === courierSlug)?.getWeightOptions();
  }

  /** The post of the country, if it is offered. */
  get autoselectedCourier(): Courier | undefined {
    const { couriers } = this;
    return (
      couriers.find((courier) => courier.isEltaPost) ??
      couriers.find((courier) => courier.isBulgarianPost) ??
      couriers.find((courier) => courier.isCyprusPost)
    );
  }
}

/** The form starts with these. */
export class FormValues extends record({
  /** The server has an empty list for no measurements. */
  parcelMeasurements: of(() => Measurements)
    .opt()
    .lenient(),
  defaultPurchaseAmount: cents().opt(),
  minPurchaseAmount: cents().or(() => MoneyAmount.zero),
  serviceFee: cents().or(() => MoneyAmount.zero),
}) {}

export class PaymentRequestCreate extends record({
  formValues: of(() => FormValues),
  formFields: of(() => FormFields),
  itemBundle: of(() => ItemBundle),
  buyer: of(() => BuyerDetails),
}) {}

/** The filled-in form. */
export class PaymentRequestForm extends record({
  courierId: text().opt(),
  buyerId: text(),
  purchaseAmount: cents().opt(),
  deliveryMethod: deliveryMethod().opt(),
  hideAd: bool().or(false),
  compartmentSize: parcelSize().opt(),
  shippingCost: cents().opt(),
  weight: int().opt(),
}) {}
