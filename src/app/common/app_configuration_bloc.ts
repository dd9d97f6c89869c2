import type { Observable } from "rxjs";
import type { AppConfiguration } from "@/core/data/models/app_configuration";
import { AppVersion } from "@/core/data/models/app_version";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";
import { failureOf } from "@/packages/zarnel_api/api_exception";
import type { ApiFailure } from "@/packages/zarnel_api/api_failure";
import { connectivity } from "@/platform/connectivity";
import { appVersion } from "@/platform/device";

export class FetchAppConfiguration {}

/** What the server decides about the app. Nothing is switched on while that isn't known. */
export class AppConfigurationState extends Value {
  readonly configuration?: AppConfiguration;
  /** This app's own version. */
  readonly appVersion?: AppVersion;
  readonly isLoading: boolean = true;
  readonly failure?: ApiFailure;

  get isUpdateRequired(): boolean {
    const { configuration, appVersion: own } = this;
    if (!configuration || !own) return false;
    const { minimumVersion, deprecatedVersions } = configuration;
    return (
      own.isLowerThan(AppVersion.fromString(minimumVersion)) ||
      deprecatedVersions.map(AppVersion.fromString).some((version) => version.equals(own))
    );
  }

  get isGoogleOneTapEnabled(): boolean {
    return this.configuration?.googleOneTap ?? false;
  }

  get isChristmas(): boolean {
    return this.configuration?.christmas ?? false;
  }

  get isSellerFeedEnabled(): boolean {
    return this.configuration?.sellerFeed ?? false;
  }

  get shouldShowReceiptInSeller(): boolean {
    return this.configuration?.escrowReceiptSeller ?? false;
  }

  get isPaypalEscrowEnabled(): boolean {
    return this.configuration?.paypalEscrowEnabled ?? false;
  }

  /** Staging and developer sites share the card provider's test account. */
  get mangoPayClientId(): string | undefined {
    return locate("environment").env === "debug" ? "zarnel" : this.configuration?.mangopayClientId;
  }
}

export class AppConfigurationBloc extends Bloc<FetchAppConfiguration, AppConfigurationState> {
  constructor(
    private readonly repository: Pick<Repository, "getAppConfig"> = locate("repository"),
    online: Observable<boolean> = connectivity,
  ) {
    super(new AppConfigurationState());
    this.on(FetchAppConfiguration, (_, emit) => this.load(emit), sequential);
    this.add(new FetchAppConfiguration());
    this.follow(online, (isOnline) => {
      if (isOnline && this.state.failure) this.add(new FetchAppConfiguration());
    });
  }

  private async load(emit: Emit<AppConfigurationState>): Promise<void> {
    const initial = new AppConfigurationState();
    emit(initial);
    try {
      const loaded = initial.copyWith({
        isLoading: false,
        configuration: await this.repository.getAppConfig(),
        appVersion: AppVersion.fromString(appVersion),
      });
      // Fails here, and not on a page, when a version can't be read.
      void loaded.isUpdateRequired;
      emit(loaded);
    } catch (error) {
      this.reportError(error);
      emit(initial.copyWith({ isLoading: false, failure: failureOf(error) }));
    }
  }
}
