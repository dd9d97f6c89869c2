import type { Bundle } from "./bundles.ts";
import { type Conversation, partnersOf, say } from "./conversations.ts";
import type { Person } from "./people.ts";
import type { World } from "./world.ts";

export type OfferStatus = "pending" | "accepted" | "rejected" | "cancelled" | "expired";

/** The price that one of two partners proposes to the other. */
export interface Offer {
  id: string;
  conversation: Conversation;
  by: Person;
  /** In cents. */
  amount: number;
  isCounteroffer: boolean;
  status: OfferStatus;
  createdAt: Date;
}

/** Proposes a price, in place of the one that the two were still talking about. */
export function offer(world: World, conversation: Conversation, by: Person, amount: number): Offer {
  const last = [...world.offers.values()].findLast(
    (each) => each.conversation === conversation && each.status === "pending",
  );
  const isCounteroffer = last !== undefined && last.by !== by;
  if (last) last.status = isCounteroffer ? "rejected" : "cancelled";
  const status = "pending";
  const createdAt = world.clock.now();
  const made = world.offers.add({ conversation, by, amount, isCounteroffer, status, createdAt });
  say(world, conversation, by, { kind: "offer", offer: made, status });
  world.clock.at(world.clock.in({ days: 2 }), () => conclude(world, made, by, "expired"));
  return made;
}

export const canAnswer = ({ status, by, conversation }: Offer, person: Person | undefined) =>
  status === "pending" && person !== by && partnersOf(conversation).some((each) => each === person);

export const canCancel = ({ status, by }: Offer, person: Person | undefined) =>
  status === "pending" && person === by;

/** Ends an offer that was still open, in the name of whoever ended it. */
export function conclude(
  world: World,
  concluded: Offer,
  by: Person,
  status: Exclude<OfferStatus, "pending">,
) {
  if (concluded.status !== "pending") return;
  concluded.status = status;
  say(world, concluded.conversation, by, { kind: "offer", offer: concluded, status });
}

/** In cents. Undefined unless buyer and seller have agreed on a price for the bundle. */
export const agreedPrice = ({ offers }: World, bundle: Bundle, buyer: Person | undefined) =>
  [...offers.values()].findLast(
    ({ status, conversation }) =>
      status === "accepted" && conversation.bundle === bundle && conversation.buyer === buyer,
  )?.amount;

/** In cents. The listings cost this together when nobody has agreed on anything. */
export const listedPrice = ({ listings }: Bundle) =>
  Math.round(listings.reduce((sum, { price }) => sum + (price.amount ?? 0), 0) * 100);

/** In cents. A buyer pays this for a bundle. */
export const priceFor = (world: World, bundle: Bundle, buyer: Person | undefined): number =>
  agreedPrice(world, bundle, buyer) ?? listedPrice(bundle);
