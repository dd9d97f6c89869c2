import type { FastifyInstance, FastifyRequest } from "fastify";
import { amountOf } from "../http/amounts.ts";
import { signedIn } from "../http/caller.ts";
import { requireDocuments } from "../http/documents.ts";
import { fieldsOf, found, queryOf, requireFields, type WithId } from "../http/input.ts";
import { pageOf } from "../http/paging.ts";
import { invalid, notFound } from "../http/refusal.ts";
import { payoutIsRunning } from "../http/running_payout.ts";
import { requireStrongAccess } from "../http/strong_access.ts";
import { isIban } from "../world/iban.ts";
import {
  type BankAccount,
  feeOf,
  type Payout,
  payOut,
  payoutFees,
  runningPayout,
  smallestPayout,
} from "../world/wallets.ts";

/** What one of the banks takes for several transfers instead of a large one. */
const installments = {
  bank_name: "Τράπεζα Αιγαίου",
  max_amount_for_no_charge: 50_000,
  charge_amount: 100,
};

export async function payouts(server: FastifyInstance) {
  const { world } = server;

  const accountsOf = (request: FastifyRequest) =>
    [...world.bankAccounts.values()].filter(({ owner }) => owner === signedIn(request));

  const ownAccount = (request: FastifyRequest, id: string | undefined) => {
    const account = found(world.bankAccounts, id);
    if (account.owner !== signedIn(request)) throw notFound();
    return account;
  };

  server.get("/api/payments/bank-accounts", async (request) => ({
    bank_accounts: accountsOf(request).map(showAccount),
  }));

  server.post("/api/payments/bank-accounts", async (request) => {
    const owner = signedIn(request);
    const address = ["address_line_1", "city", "postal_code", "country"];
    const fields = requireFields(request, "iban", "name", ...address);
    const iban = (fields.iban ?? "").replace(/\s/g, "").toUpperCase();
    if (!isIban(iban)) throw invalid({ iban: wrongIban });
    requireStrongAccess(request);
    const known = accountsOf(request).find((each) => each.iban === iban);
    return { bank_account: showAccount(known ?? world.bankAccounts.add({ owner, iban })) };
  });

  server.delete<WithId>("/api/payments/bank-accounts/:id", async (request) => {
    world.bankAccounts.delete(ownAccount(request, request.params.id).id);
    return { success: true };
  });

  server.get("/api/payments/withdrawals/create", async (request) => {
    const person = signedIn(request);
    const { bank_account_id: id, amount: wanted } = queryOf(request);
    const { balance } = world.wallets.of(person);
    const account = id ? ownAccount(request, id) : accountsOf(request).at(-1);
    const amount = Math.min(Number(wanted ?? balance), balance);
    const fee = feeOf(amount);
    return {
      withdrawal_max_amount: balance,
      withdrawal_min_amount: smallestPayout,
      withdrawal_total_amount: amount,
      withdrawal_net_amount: amount - fee.total,
      withdrawal_total_fee: fee.total,
      withdrawal_fee_without_vat: fee.total - fee.vat,
      withdrawal_fee_vat_amount: fee.vat,
      withdrawal_fee_commission: fee.commission,
      withdrawal_fee_commission_rate: payoutFees.commissionRate,
      withdrawal_fee_fixed: fee.fixed,
      withdrawal_fee_vat_rate: payoutFees.vatRate,
      eligible_for_multiple_installments: isForInstallments(account, amount),
      bank_account: account ? showAccount(account) : null,
    };
  });

  server.post("/api/payments/withdrawals", async (request) => {
    const person = signedIn(request);
    requireDocuments(request);
    const running = runningPayout(world, person);
    if (running) throw payoutIsRunning(running.id);
    const account = ownAccount(request, fieldsOf(request).bank_account_id);
    const amount = amountOf(request, smallestPayout, world.wallets.of(person).balance);
    const { multiple_installments: wanted } = request.body as { multiple_installments?: boolean };
    const isInInstallments = wanted === true && isForInstallments(account, amount);
    return { withdrawal_order: showPayout(payOut(world, { account, amount, isInInstallments })) };
  });

  server.get("/api/payments/withdrawals", async (request) => {
    const person = signedIn(request);
    const own = [...world.payouts.values()].filter(({ owner }) => owner === person).reverse();
    const { items, paginator } = pageOf(request, own);
    const withdrawal_in_progress = runningPayout(world, person) !== undefined;
    return { withdrawal_orders: items.map(showPayout), paginator, withdrawal_in_progress };
  });

  server.get<WithId>("/api/payments/withdrawals/:id", async (request) => {
    const payout = found(world.payouts, request.params.id);
    if (payout.owner !== signedIn(request)) throw notFound();
    const { amount, fee, isInInstallments, account, status } = payout;
    const count = isInInstallments ? Math.ceil(amount / installments.max_amount_for_no_charge) : 1;
    return {
      withdrawal_order: {
        ...showPayout(payout),
        withdrawn_net_amount: amount - fee,
        charged_fee: fee,
        multiple_installments: isInInstallments,
        bank_account: showAccount(account),
        successful_withdrawals_count: status === "successful" ? count : 0,
        total_withdrawals_count: count,
      },
    };
  });
}

const wrongIban = {
  en: "This is not an IBAN",
  el: "Αυτό δεν είναι IBAN",
  bg: "Това не е IBAN",
};

const hasInstallments = ({ iban }: BankAccount) =>
  iban.startsWith("GR") && iban.slice(4, 7) === "011";

const isForInstallments = (account: BankAccount | undefined, amount: number) =>
  account !== undefined &&
  hasInstallments(account) &&
  amount > installments.max_amount_for_no_charge;

const showAccount = (account: BankAccount) => ({
  id: account.id,
  iban: account.iban,
  bic: `ZRNL${account.iban.slice(0, 2)}AA`,
  installments_data: hasInstallments(account) ? installments : null,
});

const showPayout = ({ id, status, createdAt, amount }: Payout) => ({
  id,
  tag: `P${id}`,
  status,
  created_at: createdAt.toISOString(),
  declared_amount: amount,
  is_tip: false,
});
