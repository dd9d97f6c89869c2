import { type CountryCode, toCountryCode } from "@/packages/phone_number/countries";
import { phoneNumber } from "@/packages/phone_number/numbering_plans";
import { PhoneNumber } from "@/packages/phone_number/phone_number";
import { text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { type DefaultAddress, lines, person } from "./default_address";
import { postalCode } from "./postal_code";

/** The shipping form of a buyer, or of a seller who takes an item back. */
export class ShipmentDetails extends record({
  ...person,
  ...lines,
  postalCode: postalCode().opt(),
  country: text(),
  phone: phoneNumber(),
}) {
  /** Whoever hasn't saved an address begins with an empty form. */
  static fromDefaultAddress(address: DefaultAddress | undefined, country: string): ShipmentDetails {
    const { firstName, lastName, addressLine1, addressLine2, city, postalCode } = address ?? {};
    const phone = address?.phoneNumber ?? new PhoneNumber(toCountryCode(country), "");
    return new ShipmentDetails({
      firstName,
      lastName,
      addressLine1,
      addressLine2,
      city,
      postalCode,
      country,
      phone,
    });
  }

  get isFirstNameLessThan2Chars(): boolean {
    return this.firstName?.length === 1;
  }

  get isLastNameLessThan2Chars(): boolean {
    return this.lastName?.length === 1;
  }

  override toJson() {
    const { nationalNumber: phone, isoCode }: { nationalNumber: string; isoCode: CountryCode } =
      this.phone;
    return { ...super.toJson(), phone, phone_country: isoCode };
  }
}
