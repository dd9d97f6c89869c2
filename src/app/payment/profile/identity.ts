import { Validator } from "@/app/common/validator";
import type { PaymentProfile } from "@/core/data/models/payment_profile";

export type Identity = Pick<
  PaymentProfile,
  "firstName" | "lastName" | "birthday" | "nationality" | "countryOfResidence"
>;

/** Gives the key of what is wrong with a name. The text is filled with the name of its field. */
export type NameError = (
  name: string,
) => "required_latin_only" | "requires_at_least_two_chars" | undefined;

export const latinOnly: NameError = (name) =>
  Validator.latinOnly(name) ? undefined : "required_latin_only";

export const nameError: NameError = (name) =>
  name.length < 2 ? "requires_at_least_two_chars" : latinOnly(name);

export const hasName = ({ firstName = "", lastName = "" }: Identity): boolean =>
  !nameError(firstName) && !nameError(lastName);

export function isWhole(identity: Identity): boolean {
  const { birthday, nationality, countryOfResidence } = identity;
  return hasName(identity) && !!(birthday && nationality && countryOfResidence);
}
