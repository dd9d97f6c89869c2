/** What the payment provider has to know of a person who pays or is paid. */
export interface PaymentProfile {
  personType: string;
  firstName: string;
  lastName: string;
  birthday: string | undefined;
  nationality: string;
  countryOfResidence: string;
  /** The status of the identity documents. */
  kycStatus: "validated" | "pending" | "refused" | "none";
  isComplete: boolean;
  /** Those who sell much have to say where they pay taxes. */
  needsTaxDetails: boolean;
  taxDetails?: { number: string; address: string; country: string };
}

/** Somebody who only buys needs no more than this. */
export const partialProfile = (firstName: string, lastName: string, country: string) =>
  ({
    personType: "natural",
    firstName,
    lastName,
    birthday: undefined,
    nationality: country,
    countryOfResidence: country,
    kycStatus: "none",
    isComplete: false,
    needsTaxDetails: false,
  }) satisfies PaymentProfile;

/** The name is written as in a passport. */
export function completeProfile(name: string, country: string): PaymentProfile {
  const [firstName = "", ...lastName] = name.split(" ");
  return {
    personType: "natural",
    firstName,
    lastName: lastName.join(" "),
    birthday: "1988-04-21",
    nationality: country,
    countryOfResidence: country,
    kycStatus: "validated",
    isComplete: true,
    needsTaxDetails: false,
  };
}
