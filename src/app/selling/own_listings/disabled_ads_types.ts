/** Why nobody else sees a listing, in the order in which the kinds are shown. */
export const disabledAdsTypes = ["paused", "pending", "hidden", "frozen"] as const;
export type DisabledAdsTypes = (typeof disabledAdsTypes)[number];
