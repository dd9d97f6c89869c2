import { newCard } from "../cards.ts";
import { homeOf, type Person } from "../people.ts";
import { feeOf } from "../wallets.ts";
import type { World } from "../world.ts";

/** Lets somebody have used the wallet: money, an address, a saved card, a bank account, a history. */
export function letPay(world: World, person: Person) {
  const { clock } = world;
  const owner = person;
  person.address = homeOf(person);
  person.freeBoosts = 2;
  world.wallets.of(person).balance = 5000;
  const card = newCard(person, "4111111111111111", "1130", true);
  world.cards.set(card.id, card);

  const account = world.bankAccounts.add({ owner, iban: "GR1601101250000000012300695" });
  for (const [days, amount, status] of [
    [90, 12_000, "successful"],
    [60, 4500, "unsuccessful"],
    [30, 8000, "successful"],
  ] as const) {
    const [fee, createdAt] = [feeOf(amount).total, clock.ago({ days })];
    world.payouts.add({ owner, account, amount, fee, isInInstallments: false, status, createdAt });
    const topUp = {
      owner,
      amount: amount / 2,
      createdAt,
      expiresAt: clock.ago({ days: days - 30 }),
    };
    world.topUps.add({
      ...topUp,
      status: status === "successful" ? "Successful" : "Unsuccessful",
    });
  }
  world.donations.add({ owner, amount: 300, createdAt: clock.ago({ days: 12 }) });
}
