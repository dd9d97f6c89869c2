export const siteCodes = ["gr", "cy", "bg"] as const;

export type SiteCode = (typeof siteCodes)[number];

/** From 1. Ids begin with it, so that no two sites share one. */
export const siteNumber = (code: SiteCode) => siteCodes.indexOf(code) + 1;
