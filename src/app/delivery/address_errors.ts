import { Validator } from "@/app/common/validator";
import type { ShipmentDetails } from "@/core/data/models/shipment_details";
import type { TextKey } from "@/packages/localization/localization";
import { isValid } from "@/packages/phone_number/numbering_plans";

/** Some endpoints call the names "first_name" and "last_name", others "name" and "surname". */
type AddressField =
  | "first_name"
  | "last_name"
  | "name"
  | "surname"
  | "phone"
  | "address_line_1"
  | "city"
  | "postal_code"
  | "country";

/** What not every form checks alike. */
interface Differences {
  /** Any postal code will do. */
  anyPostalCode?: boolean;
  /** Any phone number will do. */
  anyPhone?: boolean;
  /** A name that was typed and removed again is too short; only one that was never given is missing. */
  emptiedNameIsShort?: boolean;
}

/** What is missing or wrong in these fields of whoever sends a parcel or gets it, in their order. */
export function addressErrors<Field extends AddressField>(
  details: ShipmentDetails | undefined,
  fields: readonly Field[],
  differences: Differences = {},
): Partial<Record<Field, TextKey>> {
  const errors: Partial<Record<Field, TextKey>> = {};
  for (const field of fields) {
    const error = details ? errorOf(field, details, differences) : "required";
    if (error) errors[field] = error;
  }
  return errors;
}

function errorOf(
  field: AddressField,
  details: ShipmentDetails,
  { anyPostalCode, anyPhone, emptiedNameIsShort }: Differences,
): TextKey | undefined {
  const { firstName, lastName, phone, addressLine1, city, postalCode, country } = details;
  const nameError = (name: string | undefined, isShort: boolean) =>
    isShort || (emptiedNameIsShort && name === "") ? "requires_at_least_two_chars" : missing(name);
  switch (field) {
    case "first_name":
    case "name":
      return nameError(firstName, details.isFirstNameLessThan2Chars);
    case "last_name":
    case "surname":
      return nameError(lastName, details.isLastNameLessThan2Chars);
    case "phone":
      if (!phone.nationalNumber) return "required";
      return anyPhone || isValid(phone) ? undefined : "invalid_phone";
    case "address_line_1":
      return missing(addressLine1);
    case "city":
      return missing(city);
    case "postal_code":
      return anyPostalCode ? missing(postalCode) : Validator.validateZipCode(postalCode);
    case "country":
      return missing(country);
  }
}

const missing = (text: string | undefined) => (text ? undefined : "required");
