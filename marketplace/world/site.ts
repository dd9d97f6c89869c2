import type { Language } from "../http/language.ts";
import { AccessTokens } from "./access_tokens.ts";
import { type Bundle, type Conversation, partnersOf } from "./conversations.ts";
import type { Listing } from "./listings.ts";
import type { PaymentProfile } from "./payment_profiles.ts";
import type { Person } from "./people.ts";
import { type Place, places } from "./places.ts";
import type { SavedSearch } from "./saved_searches.ts";
import { type SiteCode, siteNumber } from "./site_code.ts";

const languages: Record<SiteCode, Language> = { gr: "el", cy: "el", bg: "bg" };

/** One country's marketplace, with people and listings of its own. */
export class Site {
  readonly language: Language;
  readonly places: Place[];
  readonly people = new Map<string, Person>();
  /** The newest first. */
  readonly listings = new Map<string, Listing>();
  /** The latest last. */
  readonly savedSearches = new Map<string, SavedSearch>();
  readonly bundles = new Map<string, Bundle>();
  readonly conversations = new Map<string, Conversation>();
  readonly paymentProfiles = new Map<Person, PaymentProfile>();
  private readonly accessTokens = new AccessTokens();
  /** Begun but not completed, by the gateway's token. */
  readonly registrations = new Map<string, { email: string; confirmed: boolean }>();
  /** Links sent by e-mail, by their token. */
  readonly links = new Map<string, Person>();
  /** One-time tokens of strong access with the checksum of the permitted action. */
  readonly strongAccess = new Map<string, string>();
  private nextPersonId: number;

  constructor(readonly code: SiteCode) {
    this.language = languages[code];
    this.places = places[code];
    this.nextPersonId = siteNumber(code) * 100_000;
  }

  /** The one bundle of exactly these listings, which have one seller. */
  bundleOf(listings: [Listing, ...Listing[]]): Bundle {
    const ids = listings.map((listing) => listing.id).sort();
    const id = ids.join("-");
    const bundle = this.bundles.get(id) ?? { id, seller: listings[0].seller, listings };
    this.bundles.set(id, bundle);
    return bundle;
  }

  /** What a person sees in the inbox, the latest first. */
  conversationsOf(person: Person): Conversation[] {
    const latest = ({ messages }: Conversation) => messages.at(-1)?.sentAt.getTime() ?? 0;
    return [...this.conversations.values()]
      .filter((each) => partnersOf(each).includes(person) && !each.left.has(person))
      .sort((a, b) => latest(b) - latest(a));
  }

  addPerson(person: Omit<Person, "id">): Person {
    const added = { ...person, id: String(this.nextPersonId++) };
    this.people.set(added.id, added);
    return added;
  }

  /** Closes an account: nothing of it can be seen or used any more. */
  removePerson(person: Person) {
    this.people.delete(person.id);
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
    const conversation = this.conversations.get(channel.replace("private-conversation-", ""));
    if (conversation) return partnersOf(conversation).includes(person);
    return channel === `private-user-${person.id}`;
  }

  personWithToken(token: string): Person | undefined {
    return this.people.get(this.accessTokens.holderOf(token) ?? "");
  }

  signIn(person: Person): string {
    return this.accessTokens.issue(person.id);
  }

  signOut(token: string) {
    this.accessTokens.withdraw(token);
  }

  /** What everyone may see of a person's or everyone's listings. */
  published(seller?: Person): Listing[] {
    return [...this.listings.values()].filter(
      (listing) => listing.status === "published" && (!seller || listing.seller === seller),
    );
  }
}
