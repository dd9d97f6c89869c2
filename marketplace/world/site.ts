import type { Language } from "../http/language.ts";
import type { Listing, Listings } from "./listings.ts";
import { type Place, places } from "./places.ts";
import type { SiteCode } from "./site_code.ts";

const languages: Record<SiteCode, Language> = { gr: "el", cy: "el", bg: "bg" };

/**
 * One country's marketplace. Accounts, listings and all that people do hold on every site; a
 * site's feeds and searches have its own listings only.
 */
export class Site {
  readonly language: Language;
  readonly places: Place[];

  constructor(
    readonly code: SiteCode,
    private readonly listings: Listings,
  ) {
    this.language = languages[code];
    this.places = places[code];
  }

  /** The newest listing comes first. */
  published(): Listing[] {
    return this.listings.which(({ site, status }) => site === this.code && status === "published");
  }

  sold(): Listing[] {
    return this.listings.which(({ site, status }) => site === this.code && status === "sold");
  }
}
