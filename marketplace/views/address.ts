import type { Address } from "../world/people.ts";

/** A form begins with the address that the person gave last. */
export function showSavedAddress(address: Address | undefined) {
  if (!address) return null;
  return {
    first_name: address.firstName,
    last_name: address.lastName,
    address_line_1: address.line1,
    address_line_2: address.line2,
    city: address.city,
    postal_code: address.postalCode,
    phone: address.phone,
    phone_country: address.phoneCountry,
  };
}
