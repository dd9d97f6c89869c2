import { type PagedList, Paging } from "@/core/containers/paging";
import type { Listing } from "@/core/data/models/listing";
import type { ActiveUserProducts } from "@/core/data/models/own_listings";
import type { AdBoostedUpdate } from "@/core/data/repository/changes";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Bloc } from "@/packages/bloc/bloc";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class ActiveAdsEvent extends Value {}

/** Loads the first page, of the listings that have the keyword if there is one. */
export class GetActiveAds extends ActiveAdsEvent {
  constructor(readonly keyword?: string) {
    super();
  }
}
/** A listing was changed. Whatever was searched for stays, and so does the place. */
export class CatchUpWithActiveAds extends ActiveAdsEvent {}
export class GetNextActiveAdsPage extends ActiveAdsEvent {}
export class OnAdBoostChanged extends ActiveAdsEvent {
  constructor(readonly update: AdBoostedUpdate) {
    super();
  }
}
/** Somebody else uses the app. */
export class ForgetActiveAds extends ActiveAdsEvent {}

export class ActiveAdsState extends Value {
  readonly error?: ApiResponseException;
  /** How many there are on all pages. */
  readonly count: number = 0;
  readonly userAds: readonly Listing[] = [];
  readonly hasReachedMax: boolean = false;
  readonly keyword?: string;
  readonly isLoading: boolean = false;
  /** The server is still counting: the list may lack the latest changes. */
  readonly areAdsReIndexing: boolean = false;
}

export class ActiveAdsBloc extends Bloc<ActiveAdsEvent, ActiveAdsState> {
  constructor(
    repository: Pick<Repository, "getActiveListings" | "adBoostedUpdates"> = locate("repository"),
  ) {
    super(new ActiveAdsState());
    let keyword: string | undefined;
    const pages = new Paging<ActiveUserProducts>(
      this,
      (page) => repository.getActiveListings(keyword, { page }),
      (list) => this.emit(this.stateOf(list, keyword)),
    );
    this.on(GetActiveAds, (event) => {
      keyword = event.keyword;
      return pages.refresh();
    });
    this.on(CatchUpWithActiveAds, () => pages.catchUp());
    this.on(GetNextActiveAdsPage, () => pages.next());
    this.on(OnAdBoostChanged, ({ update: { listingId } }) =>
      pages.update(listingId, (listing) => listing.copyWith({ isBoosted: true })),
    );
    this.on(ForgetActiveAds, () => {
      keyword = undefined;
      pages.clear();
    });
    this.follow(repository.adBoostedUpdates, (update) => this.add(new OnAdBoostChanged(update)));
  }

  private stateOf(
    list: PagedList<ActiveUserProducts>,
    keyword: string | undefined,
  ): ActiveAdsState {
    const { items, lastPage, hasReachedMax, isLoadingFirst, isLoadingNext, error } = list;
    return this.state.copyWith({
      error,
      count: lastPage ? (lastPage.docCount ?? this.state.count) : 0,
      userAds: items,
      hasReachedMax,
      keyword,
      isLoading: isLoadingFirst || isLoadingNext,
      areAdsReIndexing: lastPage?.adsReindexing ?? false,
    });
  }
}
