import { Paging } from "@/core/containers/paging";
import type { Listing } from "@/core/data/models/listing";
import type { DisabledAdsTypes } from "@/core/data/models/listing_status";
import type { UserDisabledProducts } from "@/core/data/models/own_listings";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Bloc } from "@/packages/bloc/bloc";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class DisabledAdsEvent extends Value {}
export class FetcInitialDisabledAds extends DisabledAdsEvent {}
/** The list is empty meanwhile. */
export class RefetchInitialDisabledAds extends DisabledAdsEvent {}
export class FetchNextDisabledAds extends DisabledAdsEvent {}
/** A listing's own page may have changed it. */
export class CatchUpWithDisabledAds extends DisabledAdsEvent {}

export class DisabledAdsState extends Value {
  readonly isLoading: boolean = false;
  readonly error?: ApiResponseException;
  readonly disabledAds: readonly Listing[] = [];
  readonly count: number = 0;
  readonly hasReachedMax: boolean = false;
}

/** The list has all listings that nobody else sees, or all of one kind. */
export class DisabledAdsBloc extends Bloc<DisabledAdsEvent, DisabledAdsState> {
  constructor(
    status?: DisabledAdsTypes,
    repository: Pick<Repository, "getOwnDisabledListings"> = locate("repository"),
  ) {
    super(new DisabledAdsState());
    const pages = new Paging<UserDisabledProducts>(
      this,
      (page) => repository.getOwnDisabledListings(status, { page }),
      ({ items, lastPage, hasReachedMax, isLoadingFirst, isLoadingNext, error }) =>
        this.emit(
          this.state.copyWith({
            isLoading: isLoadingFirst || isLoadingNext,
            error,
            disabledAds: items,
            count: lastPage ? (lastPage.docCount ?? this.state.count) : 0,
            hasReachedMax,
          }),
        ),
    );
    this.on(FetcInitialDisabledAds, () => pages.refresh());
    this.on(RefetchInitialDisabledAds, () => {
      pages.clear();
      return pages.refresh();
    });
    this.on(FetchNextDisabledAds, () => pages.next());
    this.on(CatchUpWithDisabledAds, () => pages.catchUp());
    this.add(new FetcInitialDisabledAds());
  }
}
