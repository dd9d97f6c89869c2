import type { FastifyRequest } from "fastify";
import { smallestPayout } from "../world/wallets.ts";

/** The caller's wallet; an empty one for somebody who isn't signed in. */
export function showWallet({ person, server }: FastifyRequest) {
  const wallet = person && server.world.wallets.of(person);
  return {
    balance: wallet?.balance ?? 0,
    withdrawal_min_amount: smallestPayout,
    withdrawal_in_progress: false,
  };
}
