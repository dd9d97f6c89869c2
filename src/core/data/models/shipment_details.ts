import {
  type CountryCode,
  countryCode,
  PhoneNumber,
  phoneNumber,
  toCountryCode,
} from "@/packages/phone_number/phone_number";
import { text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

const person = { firstName: text().opt(), lastName: text().opt() };
const lines = {
  addressLine1: text().key("address_line_1").opt(),
  addressLine2: text().key("address_line_2").opt(),
  city: text().opt(),
};

/** The address that a user saved. */
export class DefaultAddress extends record(
  {
    ...lines,
    ...person,
    phone: text().opt(),
    postalCode: text().opt(),
    phoneCountry: countryCode().opt().lenient(),
  },
  { equality: "identity" },
) {
  get phoneNumber(): PhoneNumber | undefined {
    const { phone, phoneCountry } = this;
    return phone === undefined || !phoneCountry ? undefined : new PhoneNumber(phoneCountry, phone);
  }
}

/** The shipping form of a buyer, or of a seller who takes an item back. */
export class ShipmentDetails extends record({
  ...person,
  ...lines,
  postalCode: text().opt(),
  country: text(),
  phone: phoneNumber(),
}) {
  static fromDefaultAddress(address: DefaultAddress, country: string): ShipmentDetails {
    const { firstName, lastName, addressLine1, addressLine2, city, postalCode } = address;
    const phone = address.phoneNumber ?? new PhoneNumber(toCountryCode(country), "");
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
