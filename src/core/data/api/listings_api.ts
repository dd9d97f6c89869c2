import { path } from "@/packages/zarnel_api/path";
import { AdImpressions } from "../models/ad_impressions";
import { listings } from "../models/listing";
import { SellerOtherAds, SimilarAds } from "../models/listing_strips";
import { Product } from "../models/product";
import { ReportOptions } from "../models/report_options";
import { SoldProduct } from "../models/sold_product";
import { TimelineDataResults } from "../models/timeline";
import { Translations } from "../models/translation";
import type { ApiParts } from "./api_parts";
import { member, nothing, recordAt, recordsAt, whole } from "./read";

export const listingsApi = ({ client }: ApiParts) => ({
  getProduct: (itemId: string) =>
    client
      .get(path`/items/${itemId}.json`, { query: { view: true } })
      .then(recordAt("item", Product)),

  getProductTranslation: (itemId: string) =>
    client.get(path`/items/${itemId}/translate`).then(recordsAt("translations", Translations)),

  getSimilarProducts: (itemId: string) =>
    client
      .get(path`/items/${itemId}/similar`, { handleErrorsGlobally: true })
      .then(whole(SimilarAds)),

  getSellerOtherProducts: (itemId: string) =>
    client
      .get(path`/items/${itemId}/seller-other`, { handleErrorsGlobally: true })
      .then(whole(SellerOtherAds)),

  getSoldProduct: (itemId: string) =>
    client.get(path`/sold-items/${itemId}.json`).then(recordAt("item", SoldProduct)),

  getRecentlySoldAds: () => client.get("/items/recently-sold").then(member("items", listings())),

  /** The address comes with the listing. */
  getAdImpressions: (impressionsUrl: string) =>
    client.get(impressionsUrl).then(whole(AdImpressions)),

  getReportOptions: (itemId: string) =>
    client.get(path`/items/${itemId}/report/create`, { ordered: true }).then(whole(ReportOptions)),

  submitReport: (itemId: string, reason?: string, message?: string) =>
    client.post(path`/items/${itemId}/report`, { body: { reason, message } }).then(nothing),

  /** With `inspireMe` the server proposes sellers whom one may like, instead of those followed. */
  fetchTimelinedata: ({ page = 1, inspireMe = false } = {}) =>
    client
      .get("/items/seller-feed", { query: { page, inspire: inspireMe } })
      .then(whole(TimelineDataResults)),
});
