/**
 * Every address, key and identifier of the outside world. By default all of them point at the local
 * marketplace. A build replaces what it needs with EXPO_PUBLIC_SETTINGS, a JSON object of the same
 * form as `defaults`; EXPO_PUBLIC_MARKETPLACE moves just the marketplace.
 */

/** An Android emulator sees the developer's machine under this address. */
const developerMachine = "http://10.0.2.2:8080";

const marketplace =
  process.env.EXPO_PUBLIC_MARKETPLACE ?? globalThis.location?.origin ?? developerMachine;

const keys = {
  pusherApiKey: "2f6d1c0b9e8a4d37c5b1",
  adyenPublicKey: `10001|${"c7".repeat(256)}`,
  adyenClientKey: "test_ZARNELDEVELOPMENTZARNELDEVELOPME",
  clientSecret: "development0secret0development0secret00",
  clientId: 1,
  azureRedirectUri: "msauth://com.zarnel.app/development%3D",
  mangoBaseUrl: `${marketplace}/outside/cards`,
  applePayIdentifier: "merchant.com.zarnel.app.test",
  vipAdUnitAndroidId: "development-banner",
};

const defaults = {
  /** Base addresses of the sites. A staging or developer site adds its own name: "…/sites/gr-torv". */
  sites: {
    greece: `${marketplace}/sites/gr`,
    cyprus: `${marketplace}/sites/cy`,
    bulgaria: `${marketplace}/sites/bg`,
  },
  /** The name that the sites' hosts share, before ".gr", ".cy" and ".bg". */
  siteDomain: "zarnel",
  supportPages: {
    greece: `${marketplace}/support/gr`,
    cyprus: `${marketplace}/support/cy`,
    bulgaria: `${marketplace}/support/bg`,
  },
  supportEmails: {
    greece: "support.gr@zarnel.example",
    cyprus: "support.cy@zarnel.example",
    bulgaria: "support.bg@zarnel.example",
  },
  /** Senders fill in the papers of a parcel that goes abroad at these addresses, by the post's slug. */
  courierSites: {
    "cyprus-post": `${marketplace}/couriers/cyprus-post`,
    "elta-post": `${marketplace}/couriers/elta-post`,
  },
  /** The keys of the public sites, and those of staging and developer sites. */
  production: { ...keys, adyenClientKey: "live_ZARNELDEVELOPMENTZARNELDEVELOPME" },
  debug: keys,
  placesId: "development-places-key-of-39-characters",
  placesHost: `${marketplace}/outside/places`,
  autocompleteHost: `${marketplace}/outside/autocomplete`,
  statisticsHost: `${marketplace}/outside/statistics/`,
  realtimeHost: marketplace,
  microsoftClientId: "00000000-0000-4000-8000-000000000000",
  storePage: "market://details?id=com.zarnel.app",
  errorReportingAddress: "",
  /** The project for measurement, crash reports and push messages, when the build brings no file for it. */
  firebase: {
    apiKey: "",
    appId: "",
    messagingSenderId: "",
    projectId: "",
    databaseURL: "",
    storageBucket: "",
  },
  /** Staging builds start on the staging sites and show the developer settings. */
  isStagingBuild: false,
  /** The page "/gallery" shows every component of the kit; a release leaves it out. */
  hasGallery: true,
  /** Requests and answers, without their secrets, go to the console. */
  logsRequests: false,
};

type Settings = typeof defaults;

function merge<T extends object>(base: T, changes: object): T {
  const merged: Record<string, unknown> = { ...(base as Record<string, unknown>) };
  for (const [name, value] of Object.entries(changes)) {
    const known = merged[name];
    const isGroup = typeof known === "object" && known !== null;
    merged[name] = isGroup ? merge(known, value as object) : value;
  }
  return merged as T;
}

export const settings: Settings = merge(
  defaults,
  JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || "{}"),
);
