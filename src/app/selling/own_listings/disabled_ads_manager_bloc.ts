import { RequestBloc } from "@/core/containers/request_bloc";
import { type DisabledAdsTypes, disabledAdsTypes } from "@/core/data/models/listing_status";
import type { UserDisabledPreviewProducts } from "@/core/data/models/own_listings";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class DisabledAdsManagerEvent extends Value {}
export class GetDisabledAds extends DisabledAdsManagerEvent {
  /** Whether what was loaded before is shown meanwhile. */
  readonly staysInSight: boolean;

  constructor({ staysInSight = false } = {}) {
    super();
    this.staysInSight = staysInSight;
  }
}
/** Somebody else uses the app. */
export class ForgetDisabledAds extends DisabledAdsManagerEvent {}

const none = { paused: [], pending: [], hidden: [], frozen: [] };

export class DisabledAdsManagerState extends Value {
  readonly error?: ApiResponseException;
  readonly ads: Pick<UserDisabledPreviewProducts, DisabledAdsTypes> = none;
  readonly isLoading: boolean = false;

  get userHasNoDisabledAds(): boolean {
    return disabledAdsTypes.every((kind) => this.ads[kind].length === 0);
  }
}

/** A few listings of each kind are enough here. */
export class DisabledAdsManagerBloc extends RequestBloc<
  DisabledAdsManagerEvent,
  DisabledAdsManagerState
> {
  constructor(repository: Pick<Repository, "getDisabledPreviewListings"> = locate("repository")) {
    super(new DisabledAdsManagerState());
    /** Changes with the person, so that an answer for the one before is dropped. */
    let visit = {};
    const load = async () => ({ asked: visit, ads: await repository.getDisabledPreviewListings() });
    this.loads(GetDisabledAds, load, {
      during: ({ staysInSight }) =>
        this.state.copyWith({ isLoading: this.state.isLoading || !staysInSight }),
      done: ({ asked, ads }) =>
        asked === visit
          ? this.state.copyWith({ isLoading: false, ads, error: undefined })
          : this.state,
      failed: (error) => this.state.copyWith({ isLoading: false, error }),
    });
    this.on(ForgetDisabledAds, (_, emit) => {
      visit = {};
      emit(new DisabledAdsManagerState());
    });
  }
}
