/*
 * Keeps the heart and the follow state of one listing in step with the server and with the rest of
 * the app. Events from the page pass one at a time through a single handler, which calls the
 * repository and sends out changed copies of the state. Updates from two repository streams come
 * in beside them: favourites as a further event, follows straight into the state. Hearts change
 * once the server has agreed, while follows change at once and are taken back on failure.
 */
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
import type { Changes } from "@/packages/equality/changes";
import { Value } from "@/packages/equality/value";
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

/**
 * The tip and the error aren't constructor arguments: a new state starts without either, and they
 * come in later through copyWith.
 */
export class FavoriteState extends Value {
  readonly showFollowTip: boolean = false;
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

/** Whether the signed-in person likes the listing of a page and follows its seller. */
export class FavoriteBloc extends Bloc<FavoriteEvent, FavoriteState> {
  constructor(
    initial: FavoriteState,
    /** Somebody may sign in while the page is open. */
    private readonly currentUserId: () => string | undefined,
    private readonly repository: Favorites = locate("repository"),
  ) {
    super(initial);
    // Registered for the base class, so all kinds of event share one queue. A heart given and
    // taken back quickly reaches the server in that order.
    this.on(FavoriteEvent, (event, emit) => this.handle(event, emit), sequential);
    this.follow(repository.favoriteListingUpdates, ({ listingId, isFavorite, favoritesCount }) => {
      if (listingId !== initial.productId) return;
      // An update may lack a count; then the present one stays, so 4 remains 4. Giving or removing
      // a heart here doesn't touch the count either.
      this.add(new UpdateFavorite(isFavorite, favoritesCount ?? this.state.favoritesCount));
    });
    this.follow(repository.userFollowedUpdates, ({ userId, followed }) => {
      if (userId !== initial.sellerId) return;
      // This doesn't wait in the queue, so it can land while a handler awaits the server.
      this.emit(this.state.copyWith({ isSellerFollowed: followed }));
    });
  }

  private async handle(event: FavoriteEvent, emit: Emit<FavoriteState>): Promise<void> {
    // Reads the state at the moment of the change, not at the start of the handler, so what
    // arrived during an await is kept.
    const change = <Given>(changes: Given & Changes<FavoriteState, Given>) =>
      emit(this.state.copyWith(changes));
    const settled = { showFollowTip: false, error: undefined };
    // Remembered before any change, for the catch below to restore.
    const { isSellerFollowed } = this.state;
    try {
      if (event instanceof FavoriteAd) {
        await this.repository.favoriteAd(this.state.productId);
        change({ isFavorite: true, error: undefined });
        // A second change, so the heart shows without waiting for the seller lookup.
        if (await this.canFollow(event.sellerId)) change({ showFollowTip: true });
      } else if (event instanceof UnfavoriteAd) {
        await this.repository.unfavoriteAd(event.productId);
        change({ ...settled, isFavorite: false });
      } else if (event instanceof UpdateFavorite) {
        const { isFavorite, favoritesCount } = event;
        change({ ...settled, isFavorite, favoritesCount });
      } else if (event instanceof UserFollowApproved) {
        change({ ...settled, isSellerFollowed: true });
        await this.repository.followUser(event.userId);
      } else if (event instanceof UserUnfollowed) {
        change({ ...settled, isSellerFollowed: false });
        await this.repository.unfollowUser(event.userId);
      }
    } catch (error) {
      reportFailure(this, error);
      // A refused follow goes false, true, false. isFavorite needs no restoring, as it changes
      // only after its request has succeeded.
      change({ showFollowTip: false, error, isSellerFollowed });
    }
  }

  /** The listing is a favourite by now, so a failure here is no failure of that. */
  private async canFollow(sellerId: string | undefined): Promise<boolean> {
    // Without a seller, or for one's own listing, no request is made. A signed-out user has no id,
    // so a given seller is still looked up.
    if (sellerId === undefined || sellerId === this.currentUserId()) return false;
    try {
      return !(await this.repository.getUserDetails(sellerId)).isFollowed;
    } catch (error) {
      this.reportError(error);
      return false;
    }
  }
}
