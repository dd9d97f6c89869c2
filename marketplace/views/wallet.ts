import type { FastifyRequest } from "fastify";
import { runningPayout, smallestPayout } from "../world/wallets.ts";

/** The caller's wallet; an empty one for somebody who isn't signed in. */
export function showWallet({ person, server }: FastifyRequest) {
  const { world } = server;
  return {
    balance: person ? world.wallets.of(person).balance : 0,
    withdrawal_min_amount: smallestPayout,
    withdrawal_in_progress: person !== undefined && runningPayout(world, person) !== undefined,
  };
}
