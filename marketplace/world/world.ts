import { EventEmitter } from "node:events";
import type { Text } from "../http/language.ts";
import { makeSite } from "./make_site.ts";
import type { Person } from "./people.ts";
import type { Site } from "./site.ts";
import type { SiteCode } from "./site_code.ts";

/** Something that goes wrong with the next requests to a path. */
export interface Fault {
  /** Below "/api", without the query: "/me/favorites". Outside the API the whole path. */
  path: string;
  method?: string;
  /** How many requests, one unless given. */
  times: number;
  /** Milliseconds to wait before anything else happens. */
  delay?: number;
  /** Refuses the request with this status and the given error. */
  status?: number;
  code?: string;
  message?: string;
  /** Further members of the answer's "error" object. */
  error?: Record<string, unknown>;
  /** An HTML page, the first half of the true answer, or a lost connection. */
  answer?: "nonsense" | "half" | "drop";
  /** Members that the true answer lacks, as dotted paths: "user.channel". */
  without?: string[];
  /** Headers that the answer gets. */
  headers?: Record<string, string>;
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

/** A push notification; its data is what the client acts on. */
export interface Push {
  title?: string;
  body?: string;
  data?: Record<string, unknown>;
}

/** All that the marketplace knows. It begins the same at each start. */
export class World {
  sites = makeSites();
  faults: Fault[] = [];
  minimumVersion = "1.0.0";
  /** Members of the remote configuration that differ from the usual ones. */
  configuration: Record<string, unknown> = {};
  letters: Letter[] = [];
  readonly uploads = new Map<string, Upload>();
  /** Files of uploaded videos, by video. */
  readonly videos = new Map<string, string>();
  /** Carries what happens to whoever is connected: "realtime" and "push". */
  readonly events = new EventEmitter();

  reset() {
    this.sites = makeSites();
    this.faults = [];
    this.minimumVersion = "1.0.0";
    this.configuration = {};
    this.letters = [];
    this.uploads.clear();
    this.videos.clear();
  }

  /** Makes the next request to a path go wrong, or the next few. */
  fail(fault: Omit<Fault, "times"> & { times?: number }) {
    this.faults.push({ times: 1, ...fault });
  }

  mail(to: string, subject: Text, link?: string) {
    this.letters.unshift({ to, subject, link, sentAt: new Date() });
    this.letters.length = Math.min(this.letters.length, 50);
  }

  /** Sends an event to everyone who listens to a realtime channel. */
  tell(channel: string, event: string, data: unknown) {
    this.events.emit("realtime", { channel, event, data });
  }

  /** Sends a notification to all devices of a person. */
  push(person: Person, push: Push) {
    for (const token of person.pushTokens) this.events.emit("push", token, push);
  }
}

function makeSites(): Record<SiteCode, Site> {
  return { gr: makeSite("gr"), cy: makeSite("cy"), bg: makeSite("bg") };
}
