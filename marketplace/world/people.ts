import type { Language } from "../http/language.ts";
import { Collection } from "./collection.ts";
import { countryOf, type Place, places } from "./places.ts";
import type { Writing } from "./writing.ts";

/** A parcel goes there, to this person. */
export interface Address {
  firstName: string;
  lastName: string;
  line1: string;
  line2: string;
  city: string;
  postalCode: string;
  country: string;
  /** The number without the country's code. */
  phone: string;
  phoneCountry: string;
  /** The parcel waits at this locker or office instead of coming to the door. */
  point?: { id: string; address: string };
}

export interface Person {
  id: string;
  name: string;
  language: Language;
  email: string | undefined;
  /** Left out for people who only sign in through another service. */
  password: string | undefined;
  confirmed: boolean;
  blockedUntil: Date | undefined;
  /** The path of the picture under the site's address. */
  avatar: string | undefined;
  place: Place | undefined;
  bio: Writing | undefined;
  phone: string | undefined;
  /** The address that the person gave last. */
  address?: Address;
  /** The person may boost so many listings for nothing. */
  freeBoosts?: number;
  createdAt: Date;
  lastSeenAt: Date;
  superSeller: boolean;
  isSeller: boolean;
  isBuyer: boolean;
  supportsGoodCause: boolean;
  hasTwoFactor: boolean;
  vacationUntil: Date | undefined;
  rating: number;
  reviewCount: number;
  responseRate: number;
  responseSeconds: number;
  follows: Set<string>;
  blocks: Set<string>;
  /** The ids of listings, with the latest last. */
  favorites: Set<string>;
  pushTokens: Set<string>;
}

const streets = {
  GR: { language: "el", line1: "Ερμού 12", phone: "6941234500" },
  CY: { language: "el", line1: "Λεωφόρος Μακαρίου 12", phone: "99412345" },
  BG: { language: "bg", line1: "ул. Шипка 12", phone: "888412345" },
} as const;

/** Somebody who never gave an address lives there. */
export function homeOf(person: Person): Address {
  const [firstName = "", lastName = ""] = person.name.split(" ");
  const place = person.place ?? places.gr[0];
  const country = countryOf(place);
  const { language, line1, phone } = streets[country];
  return {
    firstName,
    lastName,
    line1,
    line2: "",
    city: place.label[language],
    postalCode: place.postalCode,
    country,
    phone,
    phoneCountry: country,
  };
}

/** The accounts, which hold on every country site. */
export class People extends Collection<Person> {
  withEmail(email: unknown): Person | undefined {
    if (typeof email !== "string") return undefined;
    const wanted = email.trim().toLowerCase();
    return [...this.values()].find((person) => person.email === wanted);
  }

  withoutEmail(): Person | undefined {
    return [...this.values()].find((person) => !person.email);
  }

  followersOf(person: Person): number {
    return [...this.values()].filter(({ follows }) => follows.has(person.id)).length;
  }
}

export function newPerson(
  given: Pick<Person, "name" | "email" | "password" | "language"> & Partial<Person>,
  now: Date,
): Omit<Person, "id"> {
  return {
    confirmed: Boolean(given.email),
    blockedUntil: undefined,
    avatar: undefined,
    place: undefined,
    bio: undefined,
    phone: undefined,
    createdAt: now,
    lastSeenAt: now,
    superSeller: false,
    isSeller: false,
    isBuyer: false,
    supportsGoodCause: false,
    hasTwoFactor: false,
    vacationUntil: undefined,
    rating: 0,
    reviewCount: 0,
    responseRate: 1,
    responseSeconds: 3600,
    follows: new Set(),
    blocks: new Set(),
    favorites: new Set(),
    pushTokens: new Set(),
    ...given,
  };
}
