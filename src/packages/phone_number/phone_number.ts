import {
  type CountryCode,
  getCountryCallingCode,
  isSupportedCountry,
  isValidPhoneNumber,
  parsePhoneNumberFromString,
} from "libphonenumber-js";
import { Value } from "@/packages/equality/value";
import { FormatException } from "@/packages/record/format_exception";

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

  /** "+", calling code and national number, without separators. */
  get international(): string {
    return `+${getCountryCallingCode(this.isoCode)}${this.nationalNumber}`;
  }

  get isValid(): boolean {
    return isValidPhoneNumber(this.nationalNumber, this.isoCode);
  }
}

/** A two-letter country code as the phone numbers know it. */
export function readCountryCode(code: string): CountryCode {
  if (!isSupportedCountry(code)) throw new FormatException(`"${code}" is no known country`);
  return code;
}
