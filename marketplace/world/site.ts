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
  private readonly tokens = new Map<string, Person>();

  constructor(readonly code: SiteCode) {
    const number = siteCodes.indexOf(code) + 1;
    const dice = new Dice(number);
    this.language = languages[code];
    this.places = places[code];

    const people = makePeople(code, number * 100_000, dice);
    for (const person of people) this.people.set(person.id, person);

    const listings = makeListings(dice, {
      count: 150,
      firstId: number * 1_000_000,
      sellers: people.filter((person) => person.isSeller),
      language: this.language,
    });
    listings.sort((a, b) => b.publishedAt.getTime() - a.publishedAt.getTime());
    for (const listing of listings) this.listings.set(listing.id, listing);
  }

  personWithEmail(email: unknown): Person | undefined {
    if (typeof email !== "string") return undefined;
    const wanted = email.trim().toLowerCase();
    return [...this.people.values()].find((person) => person.email === wanted);
  }

  personWithToken(token: string): Person | undefined {
    return this.tokens.get(token);
  }

  signIn(person: Person): string {
    const token = randomUUID();
    this.tokens.set(token, person);
    return token;
  }

  signOut(token: string) {
    this.tokens.delete(token);
  }

  /** What everyone may see of a person's or everyone's listings. */
  published(seller?: Person): Listing[] {
    return [...this.listings.values()].filter(
      (listing) => listing.status === "published" && (!seller || listing.seller === seller),
    );
  }
}
