import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshIndicators } from "@/app/session/authentication_event";
import { RequestBloc } from "@/core/containers/request_bloc";
import type { Category } from "@/core/data/models/category";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import type { Changes } from "@/packages/equality/changes";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { type ManageAdsBloc, RefreshAllAds } from "../own_listings/manage_ads_bloc";

export abstract class RenewAdEvent extends Value {}
export class GetRenewalCategories extends RenewAdEvent {}
export class SelectCategory extends RenewAdEvent {
  constructor(readonly categoryId: string) {
    super();
  }
}
/** The listing gets the chosen category, if there is one. */
export class ConfirmRenew extends RenewAdEvent {}

export abstract class RenewAdState extends Value {}
export class RenewAdLoading extends RenewAdState {}
export class RenewAdLoaded extends RenewAdState {
  static override readonly toldOnce: News<RenewAdLoaded> = ["error"];

  readonly selectedCategoryId?: string;
  readonly renewing: boolean = false;
  readonly error?: ApiResponseException;

  constructor(
    readonly categories: readonly Category[],
    /** The category that the listing has. */
    readonly defaultCategoryId?: string,
  ) {
    super();
    this.selectedCategoryId = defaultCategoryId;
  }
}
export class AdLoadedFailed extends RenewAdState {
  constructor(readonly error: ApiResponseException) {
    super();
  }
}
export class AdRenewed extends RenewAdState {
  constructor(readonly newAdId: string) {
    super();
  }
}

export class RenewAdBloc extends RequestBloc<RenewAdEvent, RenewAdState> {
  constructor(
    adId: string,
    manageAds: Pick<ManageAdsBloc, "add">,
    authentication: Pick<AuthenticationBloc, "add">,
    repository: Pick<Repository, "getRenewCategories" | "renewAd"> = locate("repository"),
  ) {
    super(new RenewAdLoading());
    this.loads(GetRenewalCategories, () => repository.getRenewCategories(adId), {
      during: () => new RenewAdLoading(),
      done: ({ categories, defaultCategoryId }) => new RenewAdLoaded(categories, defaultCategoryId),
      failed: (error) => new AdLoadedFailed(error),
    });
    this.on(SelectCategory, ({ categoryId }, emit) =>
      emit(this.with({ selectedCategoryId: categoryId })),
    );
    this.sends(ConfirmRenew, () => repository.renewAd(adId, this.selectedCategoryId), {
      during: () => this.with({ renewing: true }),
      done: (newAdId) => {
        manageAds.add(new RefreshAllAds());
        authentication.add(new RefreshIndicators());
        return new AdRenewed(newAdId);
      },
      failed: (error) => this.with({ renewing: false, error }),
    });
    this.add(new GetRenewalCategories());
  }

  private get selectedCategoryId(): string | undefined {
    return this.state instanceof RenewAdLoaded ? this.state.selectedCategoryId : undefined;
  }

  private with<Given>(changes: Given & Changes<RenewAdLoaded, Given>): RenewAdState {
    return this.state instanceof RenewAdLoaded ? this.state.copyWith(changes) : this.state;
  }
}
