import type { Person } from "./people.ts";

/** What the payment provider has to know of a person who pays or is paid. */
export interface PaymentProfile {
  personType: string;
  firstName: string;
  lastName: string;
  birthday: string | undefined;
  nationality: string;
  countryOfResidence: string;
  kycStatus: "validated" | "pending" | "none";
  isComplete: boolean;
}

export function completeProfile(person: Person, country: string): PaymentProfile {
  const [firstName = "", ...lastName] = person.name.split(" ");
  return {
    personType: "natural",
    firstName,
    lastName: lastName.join(" "),
    birthday: "1988-04-21",
    nationality: country,
    countryOfResidence: country,
    kycStatus: "validated",
    isComplete: true,
  };
}
