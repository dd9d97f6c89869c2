import { Subject, takeUntil } from "rxjs";
import { RequestBloc } from "@/core/containers/request_bloc";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { concurrent, sequential } from "@/packages/bloc/transformers";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class FavoriteEvent extends Value {}

export class FavoriteAd extends FavoriteEvent {
  constructor(readonly sellerId?: string) {
    super();
  }
}

export class UnfavoriteAd extends FavoriteEvent {
  constructor(readonly productId: string) {
    super();
  }
}

export class UpdateFavorite extends FavoriteEvent {
  constructor(
    readonly isFavorite: boolean,
    readonly favoritesCount: number,
  ) {
    super();
  }
}

export class UserFollowApproved extends FavoriteEvent {
  constructor(readonly userId: string) {
    super();
  }
}

export class UserUnfollowed extends FavoriteEvent {
  constructor(readonly userId: string) {
    super();
  }
}

export class FavoriteState extends Value {
  static override readonly toldOnce: News<FavoriteState> = ["showFollowTip", "error"];

  readonly showFollowTip?: boolean;
  readonly error?: ApiResponseException;

  constructor(
    readonly productId: string,
    readonly isFavorite: boolean,
    readonly favoritesCount: number,
    readonly isSellerFollowed: boolean,
    readonly sellerId?: string,
  ) {
    super();
  }
}

type Favorites = Pick<
  Repository,
  | "favoriteAd"
  | "unfavoriteAd"
  | "followUser"
  | "unfollowUser"
  | "getUserDetails"
  | "favoriteListingUpdates"
  | "userFollowedUpdates"
>;

export class FavoriteBloc extends RequestBloc<FavoriteEvent, FavoriteState> {
  private readonly pageGone = new Subject<void>();

  constructor(
    initial: FavoriteState,
    /** Somebody may sign in while the page is open. */
    private readonly currentUserId: () => string | undefined,
    private readonly repository: Favorites = locate("repository"),
  ) {
    super(initial, sequential);
    const failed = (error: ApiResponseException) => this.state.copyWith({ error });

    this.sends(FavoriteAd, () => repository.favoriteAd(initial.productId), {
      done: (_, { sellerId }) => {
        void this.suggestFollowing(sellerId);
        return this.state.copyWith({ isFavorite: true });
      },
      failed,
    });
    this.sends(UnfavoriteAd, ({ productId }) => repository.unfavoriteAd(productId), {
      done: () => this.state.copyWith({ isFavorite: false }),
      failed,
    });
    // The repository tells all pages at once who is followed, and takes it back when it fails.
    const follow = { done: () => this.state.copyWith({}), failed };
    this.sends(UserFollowApproved, ({ userId }) => repository.followUser(userId), follow);
    this.sends(UserUnfollowed, ({ userId }) => repository.unfollowUser(userId), follow);
    // Behind a tap that has yet to be sent, it would be news of the past.
    const update = (event: UpdateFavorite) => this.state.copyWith({ ...event });
    this.on(UpdateFavorite, (event, emit) => emit(update(event)), concurrent);

    const hearts = repository.favoriteListingUpdates.pipe(takeUntil(this.pageGone));
    this.follow(hearts, ({ listingId, isFavorite, favoritesCount }) => {
      if (listingId !== initial.productId) return;
      this.add(new UpdateFavorite(isFavorite, favoritesCount ?? this.state.favoritesCount));
    });
    const follows = repository.userFollowedUpdates.pipe(takeUntil(this.pageGone));
    this.follow(follows, ({ userId, followed }) => {
      if (userId !== initial.sellerId) return;
      this.emit(this.state.copyWith({ isSellerFollowed: followed }));
    });
  }

  /** A tap counts although its page is gone, also one on the tip, which outlives the page. */
  override close(): void {
    this.pageGone.next();
  }

  /** The container ends with the site. */
  override get isClosed(): boolean {
    return this.repository !== locate("repository");
  }

  /** The listing is a favourite by now, so a failure here is no failure of that. */
  private async suggestFollowing(sellerId: string | undefined): Promise<void> {
    if (sellerId === undefined || sellerId === this.currentUserId()) return;
    try {
      const { isFollowed } = await this.repository.getUserDetails(sellerId);
      if (!isFollowed) this.emit(this.state.copyWith({ showFollowTip: true }));
    } catch (error) {
      this.reportError(error);
    }
  }
}
