import { randomUUID } from "node:crypto";
import type { Person } from "./people.ts";

/** Tells what becomes of a payment with a card. */
export type CardBehaviour =
  | "pays"
  | "asks"
  | "asks without end"
  | "refuses"
  | "pays late"
  | "can't be registered"
  | "isn't understood";

/** All other numbers pay at once. */
export const testCards: { number: string; note: string; behaviour: CardBehaviour }[] = [
  { number: "4111111111111111", behaviour: "pays", note: "pays at once" },
  { number: "4000000000001000", behaviour: "asks", note: "its bank wants the payment confirmed" },
  {
    number: "4000000000002008",
    behaviour: "asks without end",
    note: "the same, but the bank's page never leads back",
  },
  { number: "4000000000003006", behaviour: "refuses", note: "its bank refuses the payment" },
  {
    number: "4000000000004004",
    behaviour: "pays late",
    note: "pays after the app has given up waiting",
  },
  {
    number: "4000000000005001",
    behaviour: "can't be registered",
    note: "the card provider refuses the card",
  },
  {
    number: "4000000000006009",
    behaviour: "isn't understood",
    note: "the card provider answers nothing",
  },
];

export interface Card {
  id: string;
  owner: Person;
  /** Most digits of the number are hidden. */
  alias: string;
  /** Month and year: "0928". */
  expires: string;
  behaviour: CardBehaviour;
  isSaved: boolean;
}

/** A card that is being made known to the card provider. */
export interface CardRegistration {
  owner: Person;
  isToBeSaved: boolean;
  accessKey: string;
  preregistrationData: string;
  /** The provider gave this for the card's data, and the card. */
  registrationData?: string;
  card?: Card;
}

export const newRegistration = (owner: Person, isToBeSaved: boolean): CardRegistration => ({
  owner,
  isToBeSaved,
  accessKey: randomUUID(),
  preregistrationData: randomUUID(),
});

export function newCard(owner: Person, number: string, expires: string, isSaved: boolean): Card {
  const known = testCards.find((each) => each.number === number);
  const alias = `${number.slice(0, 6)}XXXXXX${number.slice(-4)}`;
  const behaviour = known?.behaviour ?? "pays";
  return { id: randomUUID(), owner, alias, expires, behaviour, isSaved };
}
