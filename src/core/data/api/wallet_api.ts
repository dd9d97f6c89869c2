import { path } from "@/packages/zarnel_api/path";
import { DonationData, DonationListings } from "../models/donations";
import type { MoneyAmount } from "../models/money_amount";
import { DepositListings, WalletDepositDetails } from "../models/top_ups";
import { Wallet } from "../models/wallet";
import type { ApiParts } from "./api_parts";
import { done, recordAt, whole } from "./read";

export const walletApi = ({ client }: ApiParts) => ({
  fetchWallet: () => client.get("/payments/wallet").then(recordAt("wallet", Wallet)),

  /** Begins a top-up: the money comes with the transfer that the answer describes. */
  getWalletDepositDetails: (amount: MoneyAmount) =>
    client
      .post("/payments/wallet-topups", { body: { amount: amount.finalCost } })
      .then(recordAt("top_up", WalletDepositDetails)),

  getWalletDepositDetailsById: (topUpId: string) =>
    client
      .get(path`/payments/wallet-topups/${topUpId}`)
      .then(recordAt("top_up", WalletDepositDetails)),

  getUsersDeposits: ({ page = 1 } = {}) =>
    client
      .get("/payments/wallet-topups", { query: { limit: 36, page } })
      .then(whole(DepositListings)),

  /** Without an amount the marketplace proposes one. */
  fetchDonationData: (amount?: MoneyAmount) =>
    client
      .get("/payments/donations/create", { query: amount && { amount: amount.finalCost } })
      .then(whole(DonationData)),

  donate: (amount: MoneyAmount, charityId: string) =>
    client
      .post("/payments/donations", { body: { charity_id: charityId, amount: amount.finalCost } })
      .then(done),

  fetchDonationListings: ({ page = 1 } = {}) =>
    client.get("/payments/donations", { query: { page } }).then(whole(DonationListings)),
});
