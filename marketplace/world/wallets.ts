import type { Person } from "./people.ts";
import type { World } from "./world.ts";

/** The money that a person has with the marketplace. All amounts are in cents. */
export interface Wallet {
  balance: number;
}

/** The wallets by their owners' ids. */
export class Wallets extends Map<string, Wallet> {
  of(person: Person): Wallet {
    const wallet = this.get(person.id) ?? { balance: 0 };
    this.set(person.id, wallet);
    return wallet;
  }
}

/** The owner transfers the money from a bank. */
export interface TopUp {
  id: string;
  owner: Person;
  amount: number;
  status: "Pending" | "Successful" | "Unsuccessful";
  createdAt: Date;
  expiresAt: Date;
}

export interface BankAccount {
  id: string;
  owner: Person;
  iban: string;
}

/** The money goes to the owner's bank. */
export interface Payout {
  id: string;
  owner: Person;
  amount: number;
  fee: number;
  account: BankAccount;
  isInInstallments: boolean;
  status: "in_progress" | "successful" | "unsuccessful";
  createdAt: Date;
}

export interface Donation {
  id: string;
  owner: Person;
  amount: number;
  createdAt: Date;
}

export const smallestTopUp = 1000;
export const smallestPayout = 1000;
export const smallestDonation = 100;

export const payoutFees = { fixed: 50, commissionRate: 0.015, vatRate: 0.24, freeUpTo: 2000 };

/** A small payout is free. */
export function feeOf(amount: number) {
  const { fixed, commissionRate, vatRate, freeUpTo } = payoutFees;
  if (amount <= freeUpTo) return { fixed: 0, commission: 0, vat: 0, total: 0 };
  const commission = Math.round(amount * commissionRate);
  const vat = Math.round((fixed + commission) * vatRate);
  return { fixed, commission, vat, total: fixed + commission + vat };
}

export const runningPayout = ({ payouts }: World, person: Person) =>
  [...payouts.values()].find(({ owner, status }) => owner === person && status === "in_progress");

/** The money leaves the wallet at once and is at the bank on the next day. */
export function payOut(
  world: World,
  given: Pick<Payout, "account" | "amount" | "isInInstallments">,
) {
  const { owner } = given.account;
  const payout = world.payouts.add({
    ...given,
    owner,
    fee: feeOf(given.amount).total,
    status: "in_progress",
    createdAt: world.clock.now(),
  });
  world.wallets.of(owner).balance -= given.amount;
  world.clock.at(world.clock.in({ days: 1 }), () => endPayout(world, payout, true));
  return payout;
}

export function endPayout({ wallets }: World, payout: Payout, hasWorked: boolean) {
  if (payout.status !== "in_progress") return;
  payout.status = hasWorked ? "successful" : "unsuccessful";
  if (!hasWorked) wallets.of(payout.owner).balance += payout.amount;
}

/** The transfer arrives on the next day. */
export function topUp(world: World, owner: Person, amount: number): TopUp {
  const { clock } = world;
  const made = world.topUps.add({
    owner,
    amount,
    status: "Pending",
    createdAt: clock.now(),
    expiresAt: clock.in({ days: 30 }),
  });
  clock.at(clock.in({ days: 1 }), () => {
    made.status = "Successful";
    world.wallets.of(owner).balance += amount;
  });
  return made;
}
