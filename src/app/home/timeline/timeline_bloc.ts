import { type PagedList, Paging } from "@/core/containers/paging";
import { Paginator } from "@/core/data/models/paginator";
import type { TimelineData, TimelineDataResults } from "@/core/data/models/timeline";
import type { FavoriteListingUpdate, UserFollowedUpdate } from "@/core/data/repository/changes";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Bloc } from "@/packages/bloc/bloc";
import { sequential, throttleDroppable } from "@/packages/bloc/transformers";
import { type News, Value } from "@/packages/equality/value";
import {
  type ApiResponseException,
  asResponseException,
} from "@/packages/zarnel_api/api_exception";

export abstract class TimelineEvent extends Value {}
export class InitialSellersUpdatesFetched extends TimelineEvent {}
export class NextPageSellersUpdatesFetched extends TimelineEvent {
  /** To be inspired is to go on with other sellers once those that are followed have nothing more. */
  constructor(readonly inspireMe = false) {
    super();
  }
}
abstract class FollowChange extends TimelineEvent {
  constructor(readonly sellerId: string) {
    super();
  }
}
export class FollowUser extends FollowChange {}
export class UnfollowUser extends FollowChange {}
export class OnUserFollowUpdated extends TimelineEvent {
  constructor(readonly update: UserFollowedUpdate) {
    super();
  }
}
export class OnAdFavoriteUpdate extends TimelineEvent {
  constructor(readonly update: FavoriteListingUpdate) {
    super();
  }
}

export type TimelineStatus = "initial" | "success" | "failure";

export class TimelineState extends Value {
  static override readonly toldOnce: News<TimelineState> = ["followError"];

  /** Undefined before the first page came. */
  readonly sellerUpdates?: readonly TimelineData[];
  readonly paginator: Paginator = Paginator.start;
  /** Why the last load failed. */
  readonly error?: ApiResponseException;
  /** Why somebody couldn't be followed or unfollowed. The list has nothing to do with it. */
  readonly followError?: ApiResponseException;
  readonly status: TimelineStatus = "initial";
  readonly hasReachedMax: boolean = false;
  readonly isFetchingData: boolean = false;

  get hasNoData(): boolean {
    return !this.sellerUpdates?.length;
  }

  get hasData(): boolean {
    return !this.hasNoData;
  }

  get shouldInspireMe(): boolean {
    return !this.isFetchingData && this.hasReachedMax && this.hasData;
  }
}

type Feed = Pick<
  Repository,
  | "fetchTimelinedata"
  | "followUser"
  | "unfollowUser"
  | "userFollowedUpdates"
  | "favoriteListingUpdates"
>;

/** What followed sellers have added, and then others. */
export class TimelineBloc extends Bloc<TimelineEvent, TimelineState> {
  constructor(repository: Feed = locate("repository")) {
    super(new TimelineState());
    let inspireMe = false;
    const pages = new Paging<TimelineDataResults>(
      this,
      (page) => repository.fetchTimelinedata({ page, inspireMe }),
      (list) => this.emit(stateOf(list)),
    );
    this.on(InitialSellersUpdatesFetched, () => {
      inspireMe = false;
      return pages.refresh();
    });
    this.on(
      NextPageSellersUpdatesFetched,
      (event) => {
        inspireMe = event.inspireMe;
        return pages.next({ isBeyondLast: inspireMe });
      },
      throttleDroppable,
    );

    this.on(
      FollowChange,
      async (event) => {
        const isFollowing = event instanceof FollowUser;
        try {
          await (isFollowing
            ? repository.followUser(event.sellerId)
            : repository.unfollowUser(event.sellerId));
        } catch (error) {
          this.reportError(error);
          this.emit(this.state.copyWith({ followError: asResponseException(error) }));
        }
      },
      sequential,
    );

    this.on(OnUserFollowUpdated, ({ update: { userId, followed: isFollowed } }) =>
      pages.updateEach((data) =>
        data.seller.id === userId
          ? data.copyWith({ seller: data.seller.copyWith({ isFollowed }) })
          : data,
      ),
    );
    this.on(OnAdFavoriteUpdate, ({ update: { listingId, isFavorite } }) =>
      pages.updateEach((data) =>
        data.ads.some(({ id }) => id === listingId)
          ? data.copyWith({
              ads: data.ads.map((ad) => (ad.id === listingId ? ad.copyWith({ isFavorite }) : ad)),
            })
          : data,
      ),
    );
    this.follow(repository.userFollowedUpdates, (update) =>
      this.add(new OnUserFollowUpdated(update)),
    );
    this.follow(repository.favoriteListingUpdates, (update) =>
      this.add(new OnAdFavoriteUpdate(update)),
    );
  }
}

function stateOf(list: PagedList<TimelineDataResults>): TimelineState {
  const { items, lastPage, error, hasReachedMax, isLoadingFirst, isLoadingNext } = list;
  const state = new TimelineState();
  if (isLoadingFirst) return state;
  if (!lastPage || list.hasFirstFailed) return state.copyWith({ status: "failure", error });
  return state.copyWith({
    status: "success",
    sellerUpdates: items,
    paginator: lastPage.paginator,
    error,
    hasReachedMax,
    isFetchingData: isLoadingNext,
  });
}
