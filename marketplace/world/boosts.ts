import type { Listing } from "./listings.ts";
import type { Person } from "./people.ts";
import type { World } from "./world.ts";

/** A seller's order to have listings shown before others for some days. */
export interface BoostOrder {
  id: string;
  owner: Person;
  listings: Listing[];
  /** The API's name of what was ordered. */
  package: string;
  days: number;
  /** Cents. */
  cost: number;
  status:
    | "payment_pending_authorization"
    | "payment_attempt_failed"
    | "payment_received"
    | "cancelled";
  createdAt: Date;
}

/** Begins as soon as it is paid. */
export function boost({ clock }: World, order: BoostOrder) {
  order.status = "payment_received";
  for (const listing of order.listings) {
    listing.boostedUntil = clock.in({ days: order.days });
  }
}
