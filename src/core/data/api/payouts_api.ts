import { path } from "@/packages/zarnel_api/path";
import type { MoneyAmount } from "../models/money_amount";
import {
  BankAccount,
  type BankAccountForm,
  WithdrawalForm,
  WithdrawalListings,
  WithdrawalOrder,
  WithdrawalOrderDetails,
} from "../models/withdrawals";
import type { ApiParts } from "./api_parts";
import { gone, nothing, recordAt, recordsAt, whole } from "./read";

export const payoutsApi = ({ client }: ApiParts) => ({
  /** Tells what the payout of an amount would cost, or without one, what can be paid out. */
  fetchWithdrawalOrderOverviewDetails: (bankAccountId?: string, amount?: MoneyAmount) =>
    client
      .get("/payments/withdrawals/create", {
        query: {
          ...(bankAccountId && { bank_account_id: bankAccountId }),
          ...(amount && { amount: amount.finalCost }),
        },
      })
      .then(whole(WithdrawalForm)),

  submitWithdrawalOrder: (
    bankAccountId: string,
    amount: MoneyAmount,
    { inInstallments }: { inInstallments: boolean },
  ) =>
    client
      .post("/payments/withdrawals", {
        body: {
          amount: amount.finalCost,
          bank_account_id: bankAccountId,
          multiple_installments: inInstallments,
        },
      })
      .then(recordAt("withdrawal_order", WithdrawalOrder)),

  fetchWithdrawalOrders: ({ page = 1 } = {}) =>
    client
      .get("/payments/withdrawals", { query: { limit: 36, page } })
      .then(whole(WithdrawalListings)),

  fetchWithdrawalOrderDetails: (withdrawalId: string) =>
    client
      .get(path`/payments/withdrawals/${withdrawalId}`)
      .then(recordAt("withdrawal_order", WithdrawalOrderDetails)),

  getBankAccounts: () =>
    client.get("/payments/bank-accounts").then(recordsAt("bank_accounts", BankAccount)),

  /** May fail with a `SaaRequiredException`. */
  addBankAccount: (form: BankAccountForm) =>
    client
      .post("/payments/bank-accounts", { body: form })
      .then(recordAt("bank_account", BankAccount)),

  deleteBankAccount: (bankAccountId: string) =>
    client.delete(path`/payments/bank-accounts/${bankAccountId}`).then(nothing, gone),
});
