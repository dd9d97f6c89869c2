import { EventEmitter } from "node:events";
import type { Text } from "../http/language.ts";
import { AccessTokens } from "./access_tokens.ts";
import { begin } from "./beginning/begin.ts";
import type { BoostOrder } from "./boosts.ts";
import { Bundles } from "./bundles.ts";
import type { Card, CardRegistration } from "./cards.ts";
import { Clock } from "./clock.ts";
import { Collection } from "./collection.ts";
import { Conversations } from "./conversations.ts";
import { endWhatIsOver } from "./endings.ts";
import { Listings } from "./listings.ts";
import type { Offer } from "./offers.ts";
import { Orders } from "./orders.ts";
import type { PaymentProfile } from "./payment_profiles.ts";
import type { Confirmation } from "./payments.ts";
import { People, type Person } from "./people.ts";
import { Reviews } from "./reviews.ts";
import type { SavedSearch } from "./saved_searches.ts";
import { Site } from "./site.ts";
import type { SiteCode } from "./site_code.ts";
import { type BankAccount, type Donation, type Payout, type TopUp, Wallets } from "./wallets.ts";

/** Something that goes wrong with the next requests to a path. */
export interface Fault {
  /** The path below "/api", without the query: "/me/favorites". Outside the API it is the whole path. */
  path: string;
  method?: string;
  /** The number of requests that it strikes, one unless given. */
  times: number;
  /**
   * Milliseconds that the request is on its way before anything else happens. Then it is carried
   * out, even if nobody waits for the answer any more.
   */
  delay?: number;
  /** Milliseconds by which the answer comes later than what it tells of. */
  lateness?: number;
  /** Refuses the request with this status and the given error. */
  status?: number;
  code?: string;
  message?: string;
  /** Further members of the answer's "error" object. */
  error?: Record<string, unknown>;
  /**
   * An HTML page, the first half of the true answer, or a connection that is lost: "drop" before
   * anything is done, "lost" when all is done.
   */
  answer?: "nonsense" | "half" | "drop" | "lost";
  /** Members that the true answer lacks, as dotted paths: "user.channel". */
  without?: string[];
}

/** An e-mail or SMS that was sent; nobody gets it, but /mailbox shows it. */
export interface Letter {
  to: string;
  subject: Text;
  link: string | undefined;
  sentAt: Date;
}

/** A picture that someone uploaded. */
interface Upload {
  type: string;
  bytes: Buffer;
}

/** All that the marketplace knows. It begins the same at each start. */
export class World {
  readonly clock = new Clock(() => endWhatIsOver(this));
  readonly people = new People(100_000);
  readonly listings = new Listings(1_000_000);
  readonly sites: Record<SiteCode, Site> = {
    gr: new Site("gr", this.listings),
    cy: new Site("cy", this.listings),
    bg: new Site("bg", this.listings),
  };
  /** The latest comes last. */
  readonly savedSearches = new Map<string, SavedSearch>();
  readonly bundles = new Bundles();
  readonly conversations = new Conversations(2_000_000);
  readonly offers = new Collection<Offer>(3_000_000);
  readonly orders = new Orders(4_000_000);
  readonly boostOrders = new Collection<BoostOrder>(5_000_000);
  readonly wallets = new Wallets();
  readonly topUps = new Collection<TopUp>(6_000_000);
  readonly bankAccounts = new Collection<BankAccount>(7_000_000);
  readonly payouts = new Collection<Payout>(8_000_000);
  readonly donations = new Collection<Donation>(9_000_000);
  readonly cards = new Map<string, Card>();
  readonly cardRegistrations = new Map<string, CardRegistration>();
  /** A buyer has yet to confirm these payments. Each goes by the token of the page where that happens. */
  readonly confirmations = new Map<string, Confirmation>();
  /** The reviews that each person got, by the person's id. */
  readonly reviews = new Reviews(this.clock);
  /** The profiles by their owners' ids. */
  readonly paymentProfiles = new Map<string, PaymentProfile>();

  readonly accessTokens = new AccessTokens();
  /** E-mail addresses of registrations that aren't completed, by the gateway's token. */
  readonly registrations = new Map<string, string>();
  /** Links sent by e-mail, by their token. */
  readonly links = new Map<string, Person>();
  /** One-time tokens of strong access with the checksum of the permitted action. */
  readonly strongAccess = new Map<string, string>();

  readonly uploads = new Map<string, Upload>();
  /** The files of uploaded videos by the videos' ids. */
  readonly videos = new Map<string, string>();
  letters: Letter[] = [];
  /** Carries "realtime" events, what is "said" and which order "moved". */
  readonly events = new EventEmitter();

  faults: Fault[] = [];
  minimumVersion = "1.0.0";
  /** Members of the remote configuration that differ from the usual ones. */
  configuration: Record<string, unknown> = {};

  constructor() {
    begin(this);
  }

  reset() {
    this.clock.reset();
    for (const kept of Object.values(this)) if (kept instanceof Map) kept.clear();
    this.letters = [];
    this.faults = [];
    this.minimumVersion = "1.0.0";
    this.configuration = {};
    begin(this);
  }

  removePerson(person: Person) {
    this.people.delete(person.id);
    for (const [id, listing] of this.listings)
      if (listing.seller === person) this.listings.delete(id);
  }

  fail(fault: Omit<Fault, "times"> & { times?: number }) {
    this.faults.push({ times: 1, ...fault });
  }

  mail(to: string, subject: Text, link?: string) {
    this.letters.unshift({ to, subject, link, sentAt: this.clock.now() });
    this.letters.length = Math.min(this.letters.length, 50);
  }

  tell(channel: string, event: string, data: unknown) {
    this.events.emit("realtime", { channel, event, data });
  }
}
