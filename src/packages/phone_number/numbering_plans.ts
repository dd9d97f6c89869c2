// Whatever needs the rules of each country. They weigh more than home, which does without.
import {
  AsYouType,
  getCountryCallingCode,
  isValidPhoneNumber,
  parsePhoneNumberFromString,
} from "libphonenumber-js";
import { type Field, fail } from "@/packages/record/field";
import { custom } from "@/packages/record/kinds";
import type { CountryCode } from "./countries";
import { PhoneNumber } from "./phone_number";

/** Reads the international form. Undefined when the text is no phone number. */
export function parseInternational(text: string): PhoneNumber | undefined {
  const parsed = parsePhoneNumberFromString(text);
  return parsed?.country && new PhoneNumber(parsed.country, parsed.nationalNumber);
}

/** Takes a number as it is dialled within its country, however it is written. */
export function parseNational(isoCode: CountryCode, text: string): PhoneNumber {
  const parsed = parsePhoneNumberFromString(text, isoCode);
  return new PhoneNumber(isoCode, parsed?.nationalNumber ?? digitsOf(text));
}

/** Writes "+", calling code and national number without separators. */
export const internationalForm = ({ isoCode, nationalNumber }: PhoneNumber): string =>
  `+${callingCodeOf(isoCode)}${nationalNumber}`;

export const isValid = ({ isoCode, nationalNumber }: PhoneNumber): boolean =>
  isValidPhoneNumber(nationalNumber, isoCode);

/** Gives the calling code's digits without "+". */
export const callingCodeOf = (country: CountryCode): string => getCountryCallingCode(country);

/** Puts the digits of a national number that isn't complete yet in the groups of its country. */
export function formatWhileTyping(text: string, country: CountryCode): string {
  return new AsYouType(country).input(digitsOf(text));
}

const digitsOf = (text: string) => text.replace(/\D/g, "");

/** The server sends the number in its international form. */
export const phoneNumber = (): Field<PhoneNumber> =>
  custom(
    (value) => parseInternational(String(value)) ?? fail("phone number", value),
    internationalForm,
  );
