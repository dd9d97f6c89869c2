export type ListingStatus =
  "published" | "pending" | "paused" | "hidden" | "frozen" | "expired" | "sold";

/** Why nobody else sees a listing, in the order in which the kinds are shown. */
export const disabledAdsTypes = [
  "paused",
  "pending",
  "hidden",
  "frozen",
] as const satisfies readonly ListingStatus[];
export type DisabledAdsTypes = (typeof disabledAdsTypes)[number];
