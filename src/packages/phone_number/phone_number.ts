import { Value } from "@/packages/equality/value";
import type { CountryCode } from "./countries";

/** A national number and the country it belongs to. What can be done with it: see `numbering_plans.ts`. */
export class PhoneNumber extends Value {
  constructor(
    readonly isoCode: CountryCode,
    readonly nationalNumber: string,
  ) {
    super();
  }
}
