import { nextPageOf, type PagedList, Paging } from "@/core/containers/paging";
import type { FavoriteListings } from "@/core/data/models/favorite_listings";
import type { Listing } from "@/core/data/models/listing";
import { Paginator } from "@/core/data/models/paginator";
import type { FavoriteListingUpdate } from "@/core/data/repository/changes";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Bloc } from "@/packages/bloc/bloc";
import { Value } from "@/packages/equality/value";

export abstract class FavoriteItemsEvent extends Value {}
export class FetchInitialFavorites extends FavoriteItemsEvent {}
export class ReFetchFavorites extends FavoriteItemsEvent {}
export class FetchNextFavorites extends FavoriteItemsEvent {}
export class ProductFavoriteStatusChanged extends FavoriteItemsEvent {
  constructor(readonly update: FavoriteListingUpdate) {
    super();
  }
}

export class FavoritesItemsState extends Value {
  readonly favorites: readonly Listing[] = [];
  /** How many there are on all pages. */
  readonly count: number = 0;
  /** The server's own words for the number, which it may only know roughly. */
  readonly estimatedCount?: string;
  readonly error?: string;
  readonly isLoading: boolean = false;
  readonly paginator: Paginator = Paginator.start;

  static readonly initial = new FavoritesItemsState();
}

/** A listing that is no longer liked, wherever that is said, leaves at once. */
export class FavoriteItemsBloc extends Bloc<FavoriteItemsEvent, FavoritesItemsState> {
  constructor(
    repository: Pick<Repository, "getFavoriteListings" | "favoriteListingUpdates"> = locate(
      "repository",
    ),
  ) {
    super(FavoritesItemsState.initial);
    const pages = new Paging<FavoriteListings>(
      this,
      (page) => repository.getFavoriteListings({ page }),
      (list) => this.emit(stateOf(list)),
    );
    const refresh = () => (this.state.isLoading ? undefined : pages.refresh());
    this.on(FetchInitialFavorites, refresh);
    this.on(ReFetchFavorites, refresh);
    this.on(FetchNextFavorites, () => pages.next());
    this.on(ProductFavoriteStatusChanged, ({ update: { listingId, isFavorite } }) => {
      if (!isFavorite) pages.remove(listingId, { isOnLaterPage: !pages.list.hasReachedMax });
    });
    this.follow(repository.favoriteListingUpdates, (update) =>
      this.add(new ProductFavoriteStatusChanged(update)),
    );
  }
}

function stateOf(list: PagedList<FavoriteListings>): FavoritesItemsState {
  const { items, lastPage, removed, isLoadingFirst, isLoadingNext, hasFirstFailed } = list;
  const { initial } = FavoritesItemsState;
  const error = list.error?.message;
  if (isLoadingFirst) return initial.copyWith({ isLoading: true });
  if (!lastPage || hasFirstFailed) return initial.copyWith({ error });
  return initial.copyWith({
    favorites: items,
    count: lastPage.docCount - removed.size,
    estimatedCount: lastPage.estimatedCount,
    error,
    isLoading: isLoadingNext,
    // Whoever goes on from here gets what has moved up, too.
    paginator: lastPage.paginator.copyWith({ currentPage: nextPageOf(list) - 1 }),
  });
}
