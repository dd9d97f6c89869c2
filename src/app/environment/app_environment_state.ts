import { AppEnvironment } from "@/core/environment/app_environment";
import { Value } from "@/packages/equality/value";
import { type Language, languages } from "@/packages/localization/localization";
import { bool, oneOf, raw, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** A page to open again once the app has moved to another country. */
export class RedirectionRouteData extends record({
  redirectionRoute: text().key("redirectionRoute"),
  arguments: raw(),
}) {}

class Environment extends record({ name: text(), lang: oneOf(languages) }) {}

class Flags extends record({
  showCountryPicker: bool().key("showCountryPicker"),
  showPrivacyConsent: bool().key("showPrivacyConsent"),
  showPreferedLocale: bool().key("showPreferedLocale"),
}) {}

export class AppEnvironmentState extends Value {
  /** How often the texts of the language were asked for again, after they couldn't be had. */
  readonly languageRetries: number = 0;

  constructor(
    readonly environment: AppEnvironment,
    readonly showCountryPicker: boolean,
    readonly showPrivacyConsent: boolean,
    readonly showPreferedLocale: boolean,
    readonly redirectionRouteData?: RedirectionRouteData,
  ) {
    super();
  }

  static initial(deviceLocale: Language, showCountryPicker: boolean): AppEnvironmentState {
    const environment = AppEnvironment.initial(deviceLocale);
    return new AppEnvironmentState(environment, showCountryPicker, false, deviceLocale === "en");
  }

  static fromStorageJson(json: unknown): AppEnvironmentState {
    const { showCountryPicker, showPrivacyConsent, showPreferedLocale } = Flags.fromJson(json);
    const { environment, redirectionRouteData } = json as Record<string, unknown>;
    const { name, lang } = environment
      ? Environment.fromJson(environment)
      : ({ name: "greece_production", lang: "el" } as const);
    return new AppEnvironmentState(
      AppEnvironment.fromIdentifier(name, lang),
      showCountryPicker,
      showPrivacyConsent,
      showPreferedLocale,
      redirectionRouteData ? RedirectionRouteData.fromJson(redirectionRouteData) : undefined,
    );
  }

  toStorageJson(): unknown {
    return {
      environment: { name: this.environment.envIdentifier, lang: this.environment.locale },
      showCountryPicker: this.showCountryPicker,
      showPrivacyConsent: this.showPrivacyConsent,
      redirectionRouteData: this.redirectionRouteData?.toJson() ?? null,
      showPreferedLocale: this.showPreferedLocale,
    };
  }
}
