import type { Listing } from "@/core/data/models/listing";
import { Value } from "@/packages/equality/value";

export class PairListings extends Value {
  constructor(
    readonly first: Listing,
    /** Missing in the last row when the number of listings is odd. */
    readonly second?: Listing,
  ) {
    super();
  }

  static fromList(listings: readonly Listing[]): readonly PairListings[] {
    const rows: PairListings[] = [];
    for (let index = 0; index < listings.length; index += 2) {
      rows.push(new PairListings(listings[index] as Listing, listings[index + 1]));
    }
    return rows;
  }
}
