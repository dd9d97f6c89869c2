import type { Listing } from "./listings.ts";
import type { Person } from "./people.ts";
import type { World } from "./world.ts";

export interface BoostPackage {
  /** The API calls the package so. */
  name: string;
  days: number;
  /** In cents for a listing, VAT included. */
  price: number;
}

export const boostPackages: BoostPackage[] = [
  { name: "weeks_1", days: 7, price: 248 },
  { name: "weeks_2", days: 14, price: 446 },
  { name: "weeks_4", days: 28, price: 756 },
];

/** In cents for an order, however many listings it has. */
export const fixedFee = 50;

export const freeBoost: BoostPackage = { name: "free", days: 7, price: 0 };

export const vatRate = 0.24;

/** Whoever boosts several listings at once pays less for each. */
export const discountFor = (count: number) => (count >= 5 ? 0.2 : count >= 3 ? 0.1 : 0);

/** In cents for some listings. */
export function boostCosts({ price }: BoostPackage, count: number) {
  if (price === 0) return { cost: 0, vat: 0, total: 0 };
  const total = fixedFee + Math.round(price * count * (1 - discountFor(count)));
  const cost = Math.round(total / (1 + vatRate));
  return { cost, vat: total - cost, total };
}

export interface BoostOrder {
  id: string;
  owner: Person;
  listings: Listing[];
  package: BoostPackage;
  status:
    | "payment_pending_authorization"
    | "payment_attempt_failed"
    | "payment_pending_provider_action"
    | "payment_received"
    | "cancelled";
  createdAt: Date;
}

export const orderBoost = (
  { boostOrders, clock }: World,
  given: Pick<BoostOrder, "owner" | "listings" | "package">,
): BoostOrder =>
  boostOrders.add({
    ...given,
    status: "payment_pending_authorization",
    createdAt: clock.now(),
  });

export const isToBePaid = ({ status }: BoostOrder) =>
  status !== "payment_received" && status !== "cancelled";

export const pendingBoost = ({ boostOrders }: World, person: Person) =>
  [...boostOrders.values()].find((order) => order.owner === person && isToBePaid(order));

/** The boost begins as soon as it is paid, or when the one before has ended. */
export function boost({ clock }: World, order: BoostOrder) {
  order.status = "payment_received";
  for (const listing of order.listings) {
    const begin = Math.max(clock.now().getTime(), listing.boostedUntil?.getTime() ?? 0);
    listing.boostedUntil = new Date(begin + order.package.days * 24 * 60 * 60 * 1000);
  }
}
