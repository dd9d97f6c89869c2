import type { AppEnvironment } from "@/core/environment/app_environment";
import { Cubit } from "@/packages/bloc/cubit";
import { StoredState } from "@/packages/bloc/stored_state";
import type { Language } from "@/packages/localization/localization";
import { AppEnvironmentState, type RedirectionRouteData } from "./app_environment_state";

const stored = new StoredState(
  "phone",
  "AppEnvironmentCubit",
  AppEnvironmentState.fromStorageJson,
  (state: AppEnvironmentState) => state.toStorageJson(),
);

interface Consents {
  getUserPrivacyConsent(): unknown;
}

export class AppEnvironmentCubit extends Cubit<AppEnvironmentState> {
  constructor(
    private readonly deviceLocale: Language,
    minLaunchesReached: boolean,
    private readonly consents: Consents,
  ) {
    super(stored.restore() ?? AppEnvironmentState.initial(deviceLocale, !minLaunchesReached));
    stored.follow(this);
    void this.getUsersPrivacyConsent();
  }

  changeEnvironment(environment: AppEnvironment, redirection?: RedirectionRouteData): void {
    this.emit(this.at(environment, redirection).copyWith({ showCountryPicker: false }));
  }

  changeLocale(locale: Language): void {
    this.emit(this.at(this.state.environment.copyWith({ locale })));
  }

  /** Builds the app anew, in a language whose texts couldn't be had the last time. */
  retryLanguage(): void {
    this.emit(this.state.copyWith({ languageRetries: this.state.languageRetries + 1 }));
  }

  changeLocaleToDeviceLocale(): void {
    this.hidePreferedLanguage();
    this.changeLocale(this.deviceLocale);
  }

  hidePreferedLanguage(): void {
    this.emit(this.state.copyWith({ showPreferedLocale: false }));
  }

  /** The page has been opened again; the next start must not open it once more. */
  clearRedirection(): void {
    this.emit(this.state.copyWith({ redirectionRouteData: undefined }));
  }

  async getUsersPrivacyConsent(): Promise<void> {
    const consent = await this.consents.getUserPrivacyConsent();
    this.emit(this.state.copyWith({ showPrivacyConsent: consent === undefined }));
  }

  /**
   * An equal environment leaves the present one in place, since another object builds the app anew. The
   * page that was left is still open then.
   */
  private at(environment: AppEnvironment, redirection?: RedirectionRouteData): AppEnvironmentState {
    return environment.equals(this.state.environment)
      ? this.state.copyWith({ redirectionRouteData: undefined })
      : this.state.copyWith({ environment, redirectionRouteData: redirection });
  }
}
