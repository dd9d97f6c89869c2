import { Site } from "./site.ts";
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

/** All that the marketplace knows. It begins the same at each start. */
export class World {
  sites = makeSites();
  faults: Fault[] = [];
  minimumVersion = "1.0.0";

  reset() {
    this.sites = makeSites();
    this.faults = [];
    this.minimumVersion = "1.0.0";
  }
}

function makeSites(): Record<SiteCode, Site> {
  return { gr: new Site("gr"), cy: new Site("cy"), bg: new Site("bg") };
}
