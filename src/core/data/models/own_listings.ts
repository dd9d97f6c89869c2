import { asJson } from "@/packages/record/field";
import { bool, dateTime, int, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { AdsQuery } from "./ads_query";
import { Category } from "./category";
import { Listing } from "./listing";
import { optionEntries } from "./option_entries";
import { paginatorOrFalse } from "./paginator";
import { readableOnes } from "./readable";

const listings = () => readableOnes(() => Listing);

/** One page of what somebody offers at the moment. */
export class ActiveUserProducts extends record(
  {
    /** The server is still counting: the list may lack the latest changes. */
    adsReindexing: bool(),
    docCount: int().at("active.doc_count").opt(),
    items: listings().at("active.items"),
    paginator: paginatorOrFalse().at("active.paginator"),
  },
  { equality: "identity", checked: { query: of(() => AdsQuery).at("active.query") } },
) {}

export class UserDisabledProducts extends record(
  { docCount: int().opt(), items: listings(), paginator: paginatorOrFalse() },
  { equality: "identity" },
) {}

/** The first few of each kind are enough here. */
export class UserDisabledPreviewProducts extends record(
  { paused: listings(), pending: listings(), hidden: listings(), frozen: listings() },
  { equality: "identity" },
) {}

export class ExpiringListing extends record(
  {
    listing: of(() => Listing),
    expiresAt: dateTime().opt().lenient(),
    category: of(() => Category),
  },
  { checked: { expiresAt: text() } },
) {
  /** The listing itself has the two other members too. */
  static override fromJson<T>(this: new (given: never) => T, json: unknown): T {
    return super.fromJson({ ...asJson(json), listing: json }) as T;
  }
}

export class DeleteOption extends record(
  { key: text(), label: text() },
  { equality: "identity" },
) {}

export const deleteOptions = () => optionEntries((key, label) => new DeleteOption({ key, label }));

export type ManageAdsTab = "active" | "disabled";
