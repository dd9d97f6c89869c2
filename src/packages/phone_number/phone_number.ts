import {
  AsYouType,
  type CountryCode,
  getCountryCallingCode,
  isSupportedCountry,
  isValidPhoneNumber,
  parsePhoneNumberFromString,
} from "libphonenumber-js";
import { Value } from "@/packages/equality/value";
import { type Field, fail } from "@/packages/record/field";
import { custom } from "@/packages/record/kinds";

export type { CountryCode };

/** A national number and the country it belongs to. */
export class PhoneNumber extends Value {
  constructor(
    readonly isoCode: CountryCode,
    readonly nationalNumber: string,
  ) {
    super();
  }

  /** Reads the international form; none when it is no phone number. */
  static parse(text: string): PhoneNumber | undefined {
    const parsed = parsePhoneNumberFromString(text);
    return parsed?.country && new PhoneNumber(parsed.country, parsed.nationalNumber);
  }

  /** Takes a number as it is dialled within its country, however it is written. */
  static fromNational(isoCode: CountryCode, text: string): PhoneNumber {
    const parsed = parsePhoneNumberFromString(text, isoCode);
    return new PhoneNumber(isoCode, parsed?.nationalNumber ?? digitsOf(text));
  }

  /** "+", calling code and national number, without separators. */
  get international(): string {
    return `+${callingCodeOf(this.isoCode)}${this.nationalNumber}`;
  }

  get isValid(): boolean {
    return isValidPhoneNumber(this.nationalNumber, this.isoCode);
  }
}

/** Digits without "+". */
export const callingCodeOf = (country: CountryCode): string => getCountryCallingCode(country);

/** The digits of a national number that isn't complete yet, in the groups of its country. */
export function formatWhileTyping(text: string, country: CountryCode): string {
  return new AsYouType(country).input(digitsOf(text));
}

const digitsOf = (text: string) => text.replace(/\D/g, "");

/** A phone number that travels in its international form. */
export const phoneNumber = (): Field<PhoneNumber> =>
  custom(
    (value) => PhoneNumber.parse(String(value)) ?? fail("phone number", value),
    (phone) => phone.international,
  );

/** A two-letter country code that phone numbers know. */
export const countryCode = (): Field<CountryCode> => custom(toCountryCode);

export function toCountryCode(code: unknown): CountryCode {
  return typeof code === "string" && isSupportedCountry(code) ? code : fail("country code", code);
}
