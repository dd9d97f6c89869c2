import { phoneCountry } from "@/packages/phone_number/countries";
import { PhoneNumber } from "@/packages/phone_number/phone_number";
import { text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { personName } from "./person_name";

/** These members tell whose address it is. */
export const person = { firstName: personName().opt(), lastName: personName().opt() };
export const lines = {
  addressLine1: text().key("address_line_1").opt(),
  addressLine2: text().key("address_line_2").opt(),
  city: text().opt(),
};

export class DefaultAddress extends record(
  {
    ...lines,
    ...person,
    phone: text().opt(),
    postalCode: text().opt(),
    phoneCountry: phoneCountry().opt().lenient(),
  },
  { equality: "identity" },
) {
  get phoneNumber(): PhoneNumber | undefined {
    const { phone, phoneCountry } = this;
    return phone === undefined || !phoneCountry ? undefined : new PhoneNumber(phoneCountry, phone);
  }
}
