import { randomUUID } from "node:crypto";
import type { Language } from "../http/language.ts";
import { rootCategories } from "./categories.ts";
import { Dice } from "./dice.ts";
import { type Listing, makeListings } from "./listings.ts";
import { makePeople, type Person } from "./people.ts";
import { type Place, places } from "./places.ts";
import { type SiteCode, siteCodes } from "./site_code.ts";

const languages: Record<SiteCode, Language> = { gr: "el", cy: "el", bg: "bg" };

/** One country's marketplace, with people and listings of its own. */
export class Site {
  readonly language: Language;
  readonly categories = { roots: rootCategories };
  readonly places: Place[];
  readonly people = new Map<string, Person>();
  /** The newest first. */
  readonly listings = new Map<string, Listing>();
  /** By access token. */
  private readonly signedIn = new Map<string, Person>();
  /** Begun but not completed, by the gateway's token. */
  readonly registrations = new Map<string, { email: string; confirmed: boolean }>();
  /** Links sent by e-mail, by their token. */
  readonly links = new Map<string, Person>();
  /** One-time tokens of strong access with the checksum of the permitted action. */
  readonly strongAccess = new Map<string, string>();
  private nextPersonId: number;

  constructor(readonly code: SiteCode) {
    const number = siteCodes.indexOf(code) + 1;
    const dice = new Dice(number);
    this.language = languages[code];
    this.places = places[code];

    this.nextPersonId = number * 100_000;
    const people = makePeople(code, dice).map((person) => this.addPerson(person));
    this.acquaint(people, dice);

    const listings = makeListings(dice, {
      count: 150,
      firstId: number * 1_000_000,
      sellers: people.filter((person) => person.isSeller),
      language: this.language,
    });
    listings.sort((a, b) => b.publishedAt.getTime() - a.publishedAt.getTime());
    for (const listing of listings) this.listings.set(listing.id, listing);
  }

  addPerson(person: Omit<Person, "id">): Person {
    const added = { ...person, id: String(this.nextPersonId++) };
    this.people.set(added.id, added);
    return added;
  }

  /** Closes an account: nothing of it can be seen or used any more. */
  removePerson(person: Person) {
    this.people.delete(person.id);
    for (const [token, holder] of this.signedIn) if (holder === person) this.signedIn.delete(token);
    for (const [id, listing] of this.listings)
      if (listing.seller === person) this.listings.delete(id);
  }

  followersOf(person: Person): number {
    return [...this.people.values()].filter(({ follows }) => follows.has(person.id)).length;
  }

  personWithEmail(email: unknown): Person | undefined {
    if (typeof email !== "string") return undefined;
    const wanted = email.trim().toLowerCase();
    return [...this.people.values()].find((person) => person.email === wanted);
  }

  personWithoutEmail(): Person | undefined {
    return [...this.people.values()].find((person) => !person.email);
  }

  /** A person's own channel, and those of his conversations and orders. */
  mayListen(person: Person, channel: string): boolean {
    return channel === `private-user-${person.id}`;
  }

  personWithToken(token: string): Person | undefined {
    return this.signedIn.get(token);
  }

  signIn(person: Person): string {
    const token = randomUUID();
    this.signedIn.set(token, person);
    return token;
  }

  signOut(token: string) {
    this.signedIn.delete(token);
  }

  private acquaint(people: Person[], dice: Dice) {
    const sellers = people.filter((person) => person.isSeller);
    for (const person of sellers) {
      for (const other of sellers) {
        if (other !== person && dice.happens(0.3)) person.follows.add(other.id);
      }
    }
  }

  /** What everyone may see of a person's or everyone's listings. */
  published(seller?: Person): Listing[] {
    return [...this.listings.values()].filter(
      (listing) => listing.status === "published" && (!seller || listing.seller === seller),
    );
  }
}
