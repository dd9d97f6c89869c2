import type { Person } from "./people.ts";

/** The money that a person has with the marketplace. */
export interface Wallet {
  /** Cents. */
  balance: number;
}

/** By their owner's id. */
export class Wallets extends Map<string, Wallet> {
  of(person: Person): Wallet {
    const wallet = this.get(person.id) ?? { balance: 0 };
    this.set(person.id, wallet);
    return wallet;
  }
}

/** Cents. */
export const smallestPayout = 1000;
