import { settings } from "@/core/settings";

const domain = settings.siteDomain.replace(/\W/g, "\\$&");
const hostsOfSettings = Object.values(settings.sites).map((site) => new URL(site).host);

const websites = new RegExp(`^(.+\\.)?${domain}\\.(bg|cy|gr|dev)$`);
const subdomains = new RegExp(`^.+\\.${domain}\\.(bg|gr|dev|cy)$`);
const support = new RegExp(`^support\\.${domain}\\..*$`);
const clickTracking = new RegExp(`^url\\d{3,4}\\.${domain}\\.(bg|cy|gr)$`);

export const isOwnSite = (host: string) => websites.test(host) || hostsOfSettings.includes(host);

/** Pages such as a campaign's have a host of their own and no path. */
export const isCampaignSite = (host: string) => subdomains.test(host) && !host.includes("www");

/** The tracking hosts count by themselves, and help isn't counted. */
export const countsVisits = (host: string) => !clickTracking.test(host) && !support.test(host);
