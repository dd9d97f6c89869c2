import { list, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { path } from "@/packages/zarnel_api/path";
import { BundleDetails } from "../models/bundle";
import { Conversation } from "../models/conversation";
import { euros, type MoneyAmount } from "../models/money_amount";
import { SuggestedBids } from "../models/suggested_bids";
import type { ApiParts } from "./api_parts";
import { nothing, recordAt, whole } from "./read";

class Offer extends record({ amount: euros(), itemIds: list(text()) }) {}
class Counteroffer extends record({ amount: euros().opt() }) {}

export const bidsApi = ({ client }: ApiParts) => ({
  fetchSuggestedBids: (itemIds: readonly string[]) =>
    client.post("/bids/create", { body: { item_ids: itemIds } }).then(whole(SuggestedBids)),

  /** Gives the conversation in which the offer stands. */
  submitBid: (amount: MoneyAmount, itemIds: readonly string[]) =>
    client
      .post("/bids", { body: new Offer({ amount, itemIds }) })
      .then(recordAt("conversation", Conversation)),

  acceptBid: (bidId: string) => client.post(path`/bids/${bidId}/accept`).then(nothing),

  rejectBid: (bidId: string) => client.post(path`/bids/${bidId}/reject`).then(nothing),

  cancelBid: (bidId: string) => client.post(path`/bids/${bidId}/cancel`).then(nothing),

  counterofferBid: (bidId: string, amount?: MoneyAmount) =>
    client
      .post(path`/bids/${bidId}/counteroffer`, { body: new Counteroffer({ amount }) })
      .then(nothing),

  getBundleDetails: (bundleId: string) =>
    client.get(path`/bundles/${bundleId}`).then(whole(BundleDetails)),
});
