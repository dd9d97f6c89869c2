import type { World } from "../../marketplace/world/world.ts";

/** Counts how often people did what a second tap must not do twice. */
export type Deeds = Record<string, number>;

function countAll(world: World): Deeds {
  const sum = (numbers: number[]) => numbers.reduce((all, each) => all + each, 0);
  const conversations = [...world.conversations.values()];
  return {
    accounts: world.people.size,
    ads: world.listings.size,
    "bank accounts": world.bankAccounts.size,
    boosts: world.boostOrders.size,
    donations: world.donations.size,
    messages: sum(conversations.map(({ messages }) => messages.length)),
    offers: world.offers.size,
    orders: world.orders.size,
    "saved cards": [...world.cards.values()].filter(({ isSaved }) => isSaved).length,
    "saved searches": world.savedSearches.size,
    "top-ups": world.topUps.size,
    withdrawals: world.payouts.size,
    "cents spent": -sum([...world.wallets.values()].map(({ balance }) => balance)),
  };
}

/** Gives a function that answers later what was done since. */
export function countDeeds(world: World): () => Deeds {
  const before = countAll(world);
  return () =>
    Object.fromEntries(
      Object.entries(countAll(world)).map(([name, count]) => [name, count - (before[name] ?? 0)]),
    );
}

/** Tells what was done more often than it should be: "donations: 2 instead of 1". What goes away with a deed may stay. */
export const doneTooOften = (done: Deeds, expected: Deeds): string[] =>
  Object.entries(done)
    .filter(([name, count]) => count > Math.max(0, expected[name] ?? 0))
    .map(([name, count]) => `${name}: ${count} instead of ${expected[name]}`);
