import type { FastifyInstance } from "fastify";
import { amountOf } from "../http/amounts.ts";
import { signedIn } from "../http/caller.ts";
import { fieldsOf, found, queryOf, type WithId } from "../http/input.ts";
import { pageOf } from "../http/paging.ts";
import { notFound } from "../http/refusal.ts";
import { showWallet } from "../views/wallet.ts";
import { smallestDonation, smallestTopUp, type TopUp, topUp } from "../world/wallets.ts";

const charity = { id: "1", name: "Dogs' Voice", slug: "dogs-voice" };

export async function wallet(server: FastifyInstance) {
  const { world } = server;

  server.get("/api/payments/wallet", async (request) => {
    signedIn(request);
    return { wallet: showWallet(request) };
  });

  server.post("/api/payments/wallet-topups", async (request) => {
    const owner = signedIn(request);
    return { top_up: showTransfer(topUp(world, owner, amountOf(request, smallestTopUp))) };
  });

  server.get("/api/payments/wallet-topups", async (request) => {
    const person = signedIn(request);
    const own = [...world.topUps.values()].filter(({ owner }) => owner === person).reverse();
    const { items, paginator } = pageOf(request, own);
    return {
      top_ups: items.map((each) => ({
        id: each.id,
        status: each.status,
        declared_debited_amount: each.amount,
        fee: 0,
        credited_amount: each.amount,
        wire_reference: referenceOf(each),
        created_at: each.createdAt.toISOString(),
      })),
      paginator,
    };
  });

  server.get<WithId>("/api/payments/wallet-topups/:id", async (request) => {
    const asked = found(world.topUps, request.params.id);
    if (asked.owner !== signedIn(request)) throw notFound();
    return { top_up: showTransfer(asked) };
  });

  server.get("/api/payments/donations/create", async (request) => {
    const { balance } = world.wallets.of(signedIn(request));
    const wanted = Number(queryOf(request).amount ?? 500);
    return {
      donation_min_amount: smallestDonation,
      donation_max_amount: balance,
      donation_amount: Math.min(wanted, balance),
      charity,
    };
  });

  server.post("/api/payments/donations", async (request) => {
    const owner = signedIn(request);
    if (fieldsOf(request).charity_id !== charity.id) throw notFound();
    const own = world.wallets.of(owner);
    const amount = amountOf(request, smallestDonation, own.balance);
    own.balance -= amount;
    world.donations.add({ owner, amount, createdAt: world.clock.now() });
    return { success: true };
  });

  server.get("/api/payments/donations", async (request) => {
    const person = signedIn(request);
    const own = [...world.donations.values()].filter(({ owner }) => owner === person).reverse();
    const { items, paginator } = pageOf(request, own);
    return {
      donations: items.map(({ amount, createdAt }) => ({
        total_amount: amount,
        created_at: createdAt.toISOString(),
        charity,
      })),
      paginator,
    };
  });
}

const referenceOf = ({ id }: TopUp) => `ZARNEL${id}`;

/** The owner has to write this on the transfer. */
const showTransfer = (asked: TopUp) => ({
  id: asked.id,
  status: asked.status,
  amount_to_deposit: asked.amount,
  iban: "GR9601100000000000012345678",
  bic: "ZRNLGRAA",
  beneficiary_name: "Zarnel Payments",
  beneficiary_address: "Ermou 1, 10563 Athens",
  beneficiary_country: "GR",
  wire_reference: referenceOf(asked),
  expires_at: asked.expiresAt.toISOString(),
});
