import { type PagedList, Paging } from "@/core/containers/paging";
import type { User, UsersFollowed } from "@/core/data/models/user";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Bloc } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
import { type News, Value } from "@/packages/equality/value";
import {
  type ApiResponseException,
  asResponseException,
} from "@/packages/zarnel_api/api_exception";
import { nextTry } from "@/packages/zarnel_ui/feedback/next_try";

export abstract class FavoriteSellersEvent extends Value {}
export class FetchInitialFavoriteSellers extends FavoriteSellersEvent {}
export class FetchNextFavoriteSellers extends FavoriteSellersEvent {}
export class UnfollowSeller extends FavoriteSellersEvent {
  constructor(readonly userId: string) {
    super();
  }
}

export abstract class FavoriteSellersState extends Value {}

export class FavoriteSellersUninitialized extends FavoriteSellersState {}

export class FavoriteSellersLoaded extends FavoriteSellersState {
  static override readonly toldOnce: News<FavoriteSellersLoaded> = ["unfollowError"];

  readonly userIdUnfollowInProgress?: string;
  /** Why the last request for a page failed. The list stays as it was. */
  readonly error?: ApiResponseException;
  /** Why somebody couldn't be unfollowed. */
  readonly unfollowError?: ApiResponseException;

  constructor(
    readonly favoriteSellers: readonly User[],
    /** The number on all pages. */
    readonly count: number,
    /** The last page that was loaded. */
    readonly page: number,
    readonly hasReachedMax: boolean,
  ) {
    super();
  }

  isUserBeingUnfollowed(userId: string): boolean {
    return userId === this.userIdUnfollowInProgress;
  }
}

export class FavoriteSellersError extends FavoriteSellersState {
  constructor(readonly message: string) {
    super();
  }
}

const asPage = ({ users, docCount, paginator }: UsersFollowed) => ({
  items: users.map((user) => user.copyWith({ isFollowed: true })),
  docCount,
  paginator,
});

type SellersPage = ReturnType<typeof asPage>;
type Sellers = Pick<Repository, "getFollowers" | "unfollowUser" | "userFollowedUpdates">;

export class FavoriteSellersBloc extends Bloc<FavoriteSellersEvent, FavoriteSellersState> {
  private unfollowing: string | undefined;

  constructor(repository: Sellers = locate("repository")) {
    super(new FavoriteSellersUninitialized());
    const pages = new Paging<SellersPage>(
      this,
      async (page) => asPage(await repository.getFollowers({ page })),
      (list) => this.emit(this.stateOf(list)),
    );
    this.on(FetchInitialFavoriteSellers, () => pages.refresh());
    this.on(FetchNextFavoriteSellers, () => {
      // The server has moved the others up.
      for (const { id, isFollowed } of pages.list.items) {
        if (!isFollowed && id !== this.unfollowing) pages.remove(id);
      }
      return pages.next();
    });
    this.on(
      UnfollowSeller,
      async ({ userId }) => {
        if (!(this.state instanceof FavoriteSellersLoaded)) return;
        this.unfollowing = userId;
        try {
          await repository.unfollowUser(userId);
          this.unfollowing = undefined;
          pages.remove(userId);
        } catch (error) {
          this.reportError(error);
          this.unfollowing = undefined;
          this.emit(this.stateOf(pages.list, asResponseException(error)));
        }
      },
      sequential,
    );
    this.follow(nextTry, () => {
      if (this.state instanceof FavoriteSellersError) this.add(new FetchInitialFavoriteSellers());
    });
    this.follow(repository.userFollowedUpdates, ({ userId, followed }) =>
      pages.update(userId, (user) => user.copyWith({ isFollowed: followed })),
    );
  }

  private stateOf(
    list: PagedList<SellersPage>,
    unfollowError?: ApiResponseException,
  ): FavoriteSellersState {
    const { items, lastPage, removed, hasReachedMax, isLoadingFirst, hasFirstFailed, error } = list;
    if (isLoadingFirst) return new FavoriteSellersUninitialized();
    if (!lastPage || hasFirstFailed) return new FavoriteSellersError(error?.message ?? "");
    // Whom somebody stops following on another page is gone from here, and back if that fails.
    const followed = items.filter(({ id, isFollowed }) => isFollowed || id === this.unfollowing);
    const { docCount = items.length + removed.size } = lastPage;
    const count = docCount - removed.size - (items.length - followed.length);
    const page = lastPage.paginator?.currentPage ?? 1;
    return new FavoriteSellersLoaded(followed, count, page, hasReachedMax).copyWith({
      userIdUnfollowInProgress: this.unfollowing,
      error,
      unfollowError,
    });
  }
}
