import { text } from "@/packages/record/kinds";
import { path } from "@/packages/zarnel_api/path";
import type { DisabledAdsTypes } from "../models/listing_status";
import {
  ActiveUserProducts,
  deleteOptions,
  ExpiringListing,
  UserDisabledPreviewProducts,
  UserDisabledProducts,
} from "../models/own_listings";
import { SuggestedCategories } from "../models/product_category_attributes";
import type { ApiParts } from "./api_parts";
import { gone, member, nothing, readableAt, recordAt, whole } from "./read";

interface Farewell {
  /** The rating goes from 0 to 10. */
  readonly rating: number;
  /** The key of a `DeleteOption`. */
  readonly reason?: string;
  readonly suggestions?: string;
  /** Somebody may write back about it. */
  readonly wantsReply: boolean;
}

export const ownListingsApi = ({ client }: ApiParts) => ({
  getActiveListings: (keyword?: string, { page = 1 } = {}) =>
    client
      .get("/me/items", { query: { page, limit: 24, status: "active", keyword } })
      .then(whole(ActiveUserProducts)),

  /** Without a status all of them come. */
  getOwnDisabledListings: (status?: DisabledAdsTypes, { page = 1 } = {}) =>
    client
      .get("/me/items/disabled", { query: { page, limit: 36, status } })
      .then(whole(UserDisabledProducts)),

  getDisabledPreviewListings: () =>
    client
      .get("/me/items", { query: { page: 1, limit: 24, status: "disabled" } })
      .then(recordAt("disabled", UserDisabledPreviewProducts)),

  hideAd: (itemId: string) =>
    client.post(path`/items/${itemId}/hide`, { handleErrorsGlobally: true }).then(nothing),

  unhideAd: (itemId: string) =>
    client.post(path`/items/${itemId}/unhide`, { handleErrorsGlobally: true }).then(nothing),

  /** The moderators changed the listing, and its owner agrees. */
  acceptAdminAction: (itemId: string) =>
    client
      .post(path`/items/${itemId}/accept-admin-action`, { handleErrorsGlobally: true })
      .then(nothing),

  getExpiredAds: () => client.get("/items/extend").then(readableAt("ads", ExpiringListing)),

  renewMultipleExpiredAds: (itemIds: readonly string[]) =>
    client.post("/items/extend", { body: { items: itemIds } }).then(nothing),

  getRenewCategories: (itemId: string) =>
    client.get(path`/items/${itemId}/extend`).then(whole(SuggestedCategories)),

  /** Gives the id that the renewed listing has. */
  renewAd: (itemId: string, categoryId?: string) =>
    client
      .post(path`/items/${itemId}/extend`, {
        body: { category: categoryId },
        handleErrorsGlobally: true,
      })
      .then(member("new_id", text())),

  getAdRemovalForm: (itemId: string) =>
    client
      .get(path`/items/${itemId}/remove`, { ordered: true })
      .then(member("reasons.options", deleteOptions())),

  deleteAd: (itemId: string, { rating, suggestions, reason, wantsReply }: Farewell) =>
    client
      .delete(path`/items/${itemId}`, {
        body: { rating, suggestions, reason, reply: wantsReply ? 1 : 0 },
      })
      .then(nothing, gone),
});
