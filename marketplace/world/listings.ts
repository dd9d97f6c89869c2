import type { Text } from "../http/language.ts";
import type { Category } from "./categories.ts";
import { Collection } from "./collection.ts";
import type { Person } from "./people.ts";
import type { Place } from "./places.ts";
import type { SiteCode } from "./site_code.ts";
import type { Writing } from "./writing.ts";

export type PriceType = "fixed" | "negotiable" | "free" | "ask";

type ListingStatus = "published" | "paused" | "pending" | "hidden" | "frozen" | "expired" | "sold";

/** Why a listing isn't simply published, as far as its owner is told. */
interface Ruling {
  /** "incorrect_category", "price", "other", … */
  reason: string;
  label: Text;
  /** What the owner can do about it. */
  resolution?: Text;
  /** What the administrators add in their own words. */
  comment?: Text;
}

export interface Listing {
  id: string;
  /** The listing is in the feeds and searches of this country site. */
  site: SiteCode;
  seller: Person;
  category: Category;
  title: Writing;
  description: Writing;
  price: Readonly<{ amount: number | undefined; type: PriceType }>;
  /** What the seller says about it: values by the attribute's key. */
  attributes: ReadonlyMap<string, string[]>;
  place: Place;
  /** Tokens of the photos, the first is shown on cards. */
  photos: readonly string[];
  status: ListingStatus;
  ruling: Ruling | undefined;
  publishedAt: Date;
  expiresAt: Date;
  /** Until then the listing is shown before others. */
  boostedUntil: Date | undefined;
  allowsBids: boolean;
  /** Set for a thing that is sent by courier, with the payment held back until the buyer has it. */
  canMail: boolean;
  weight: number;
  /** The names of the couriers that the seller chose. Without any choice it is all of them. */
  couriers?: string[];
  views: number;
  favorites: number;
}

/** Whether it can be bought with protected payment, to be sent or handed over. */
export const isForSale = ({ status, category, price }: Listing) =>
  status === "published" && category.canShip && Boolean(price.amount);

/** Nobody but its owner finds it any more. */
export const isOver = ({ status }: Listing) => status === "sold" || status === "expired";

export const isBoosted = ({ boostedUntil }: Listing) => boostedUntil !== undefined;

/** Keeps a listing in sight for somebody who took an interest in it. */
export function addToFavorites({ favorites }: Person, listing: Listing) {
  if (!favorites.has(listing.id)) listing.favorites++;
  favorites.add(listing.id);
}

/** They hold what was ever put up, on all country sites. */
export class Listings extends Collection<Listing> {
  /** The newest listing comes first. */
  which(fits: (listing: Listing) => boolean): Listing[] {
    return [...this.values()]
      .filter(fits)
      .sort((a, b) => b.publishedAt.getTime() - a.publishedAt.getTime());
  }

  publishedBy(person: Person): Listing[] {
    return this.which(({ seller, status }) => seller === person && status === "published");
  }
}
