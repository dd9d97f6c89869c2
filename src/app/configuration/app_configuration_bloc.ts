import { filter, interval, map, merge, type Observable } from "rxjs";
import { RequestBloc } from "@/core/containers/request_bloc";
import type { AppConfiguration, DiscountCampaign } from "@/core/data/models/app_configuration";
import { AppVersion } from "@/core/data/models/app_version";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { reportError } from "@/packages/bloc/observer";
import { Value } from "@/packages/equality/value";
import type { ApiFailure } from "@/packages/zarnel_api/api_failure";
import { nextTry } from "@/packages/zarnel_ui/feedback/next_try";
import { connectivity } from "@/platform/connectivity";
import { appVersion } from "@/platform/device";

export class FetchAppConfiguration {}

/**
 * After a failure the configuration is asked for again once the device is online or somebody tries again, and every
 * half minute.
 */
const chances = merge(
  connectivity.pipe(filter(Boolean)),
  nextTry.pipe(map(() => true)),
  interval(30_000),
);

/** Neither a refusal nor an answer that can't be read gets better by waiting. */
const mayPass = ({ message, statusCode = 0 }: ApiFailure) =>
  message === "no_network_error" || statusCode >= 500;

/** The server has more types; of these the app shows something. */
type CampaignType = "escrow_lottery" | "free_box_now_l2l" | "one_euro_box_now_l2l";

/** A version that can't be read asks for no update, and keeps nobody from the rest of the configuration. */
function readVersion(written: string): AppVersion | undefined {
  try {
    return AppVersion.fromString(written);
  } catch (error) {
    reportError(error);
    return undefined;
  }
}

/** What the server decides about the app. Nothing is switched on while that isn't known. */
export class AppConfigurationState extends Value {
  readonly configuration?: AppConfiguration;
  readonly appVersion?: AppVersion;
  readonly isLoading: boolean = true;
  readonly failure?: ApiFailure;

  get isUpdateRequired(): boolean {
    const { configuration, appVersion: own } = this;
    if (!configuration || !own) return false;
    const { minimumVersion, deprecatedVersions } = configuration;
    const minimum = readVersion(minimumVersion);
    return (
      (minimum !== undefined && own.isLowerThan(minimum)) ||
      deprecatedVersions.some((version) => readVersion(version)?.equals(own))
    );
  }

  campaignOf(type: CampaignType): DiscountCampaign | undefined {
    return this.configuration?.discountCampaigns.find((campaign) => campaign.type === type);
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

export class AppConfigurationBloc extends RequestBloc<
  FetchAppConfiguration,
  AppConfigurationState
> {
  constructor(
    repository: Pick<Repository, "getAppConfig"> = locate("repository"),
    retries: Observable<unknown> = chances,
  ) {
    const initial = new AppConfigurationState();
    super(initial);
    this.loads(FetchAppConfiguration, () => repository.getAppConfig(), {
      during: () => initial,
      done: (configuration) => {
        const own = AppVersion.fromString(appVersion);
        return initial.copyWith({ isLoading: false, configuration, appVersion: own });
      },
      failed: ({ failure }) => initial.copyWith({ isLoading: false, failure }),
    });
    this.add(new FetchAppConfiguration());
    this.follow(retries, (chance) => {
      const { failure } = this.state;
      const isGoodOne = chance === true;
      if (failure && (isGoodOne || mayPass(failure))) this.add(new FetchAppConfiguration());
    });
  }
}
