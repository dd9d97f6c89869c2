import { settings } from "@/core/settings";
import { Value } from "@/packages/equality/value";
import type { Language } from "@/packages/localization/languages";
import { type CountryOption, countryOptions } from "./country_option";

/** The servers of each country: the public site, staging, and one for each developer. */
const servers = ["staging1", "torv", "pelk", "narb", "ornek", "production"] as const;
type Server = (typeof servers)[number];

const serverNames: Record<Server, string | undefined> = {
  staging1: "Staging environment",
  torv: "Torv's environment",
  pelk: "Pelk's environment",
  narb: "Narb's Environment",
  ornek: "Ornek's Environment",
  production: undefined,
};

/** These differ from the names above. */
const ownNames: Record<string, string> = {
  cyprus_debug_staging1: " Staging environment",
  bulgaria_debug_narb: "Narb's environment",
  bulgaria_debug_ornek: "Ornek's environment",
};

export class AppEnvironment extends Value {
  constructor(
    readonly country: CountryOption,
    readonly server: Server,
    readonly locale: Language,
  ) {
    super();
  }

  /** The first start: a Bulgarian phone begins on the Bulgarian site, every other one on the Greek site. */
  static initial(deviceLocale: Language): AppEnvironment {
    const country = deviceLocale === "bg" ? "bulgaria" : "greece";
    return new AppEnvironment(
      country,
      settings.isStagingBuild ? "staging1" : "production",
      deviceLocale,
    );
  }

  static fromIdentifier(identifier: string, locale: Language): AppEnvironment {
    const found = allEnvironments(locale).find((each) => each.envIdentifier === identifier);
    if (!found) throw new Error(`No environment is called "${identifier}"`);
    return found;
  }

  get envIdentifier(): string {
    return this.server === "production"
      ? `${this.country}_production`
      : `${this.country}_debug_${this.server}`;
  }

  /** The developer settings call the environment so. A public site has no such name. */
  get environmentName(): string | undefined {
    return ownNames[this.envIdentifier] ?? serverNames[this.server];
  }

  get env(): "production" | "debug" {
    return this.server === "production" ? "production" : "debug";
  }

  get keys() {
    return settings[this.env];
  }

  get baseurl(): string {
    const site = settings.sites[this.country];
    return this.server === "production" ? site : `${site}-${this.server}`;
  }

  get supportMainPage(): string {
    return settings.supportPages[this.country];
  }

  get supportEmail(): string {
    return settings.supportEmails[this.country];
  }

  get apiUrl(): string {
    return `${this.baseurl}/api`;
  }

  get trendingFeedUrl(): string {
    return `${this.apiUrl}/items/trending`;
  }

  get nearbyFeedUrl(): string {
    return `${this.apiUrl}/items/nearby`;
  }

  get personalFeedUrl(): string {
    return `${this.apiUrl}/items/personal-feed`;
  }

  get pusherAuthEndpoint(): string {
    return `${this.apiUrl}/broadcasting/auth`;
  }

  get browserInfoUrl(): string {
    return `${this.baseurl}/resources/browserinfo`;
  }

  get recaptchaUrl(): string {
    return `${this.baseurl}/resources/recaptcha`;
  }

  /** Gives the same kind of server in each country, in this language. */
  get countryRelatedEnvironments(): readonly AppEnvironment[] {
    return countryOptions.map((country) => new AppEnvironment(country, this.server, this.locale));
  }
}

/** All environments, in the order in which the developer settings list them. */
function allEnvironments(locale: Language): readonly AppEnvironment[] {
  return countryOptions.flatMap((country) =>
    servers.map((server) => new AppEnvironment(country, server, locale)),
  );
}
