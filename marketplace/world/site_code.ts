/**
 * Lists the site codes once, and the type follows from the list.
 */
export const siteCodes = ["gr", "cy", "bg"] as const;

export type SiteCode = (typeof siteCodes)[number];
