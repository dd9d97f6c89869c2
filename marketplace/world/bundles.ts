import type { Listing } from "./listings.ts";
import type { Person } from "./people.ts";

/** One or several listings of a seller that a conversation, an offer or an order is about. */
export interface Bundle {
  id: string;
  seller: Person;
  listings: [Listing, ...Listing[]];
}

/** In kilograms. */
export const weightOf = ({ listings }: Bundle) =>
  listings.reduce((sum, listing) => sum + listing.weight, 0);

export class Bundles extends Map<string, Bundle> {
  /** There is one bundle of exactly these listings, which have one seller. */
  of(listings: [Listing, ...Listing[]]): Bundle {
    const ids = listings.map((listing) => listing.id).sort();
    const id = ids.join("-");
    const bundle = this.get(id) ?? { id, seller: listings[0].seller, listings };
    this.set(id, bundle);
    return bundle;
  }
}
