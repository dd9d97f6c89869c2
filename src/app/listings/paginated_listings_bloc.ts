import { type PagedList, Paging } from "@/core/containers/paging";
import type { Listing } from "@/core/data/models/listing";
import type { SearchResult } from "@/core/data/models/search_result";
import type { FavoriteListingUpdate } from "@/core/data/repository/changes";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Bloc } from "@/packages/bloc/bloc";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { PairListings } from "./pair_listings";

export abstract class PaginatedListingsEvent {}

/** Loads the first page or the next one, or tries again after an error. */
export class Fetch extends PaginatedListingsEvent {}

/** Begins again with the first page. */
export class ReFetch extends PaginatedListingsEvent {
  /** `complete` is called when the refresh is over, whatever came of it. */
  constructor(readonly complete: () => void) {
    super();
  }
}

export class UpdateFavorites extends PaginatedListingsEvent {
  constructor(readonly update: FavoriteListingUpdate) {
    super();
  }
}

export abstract class PaginatedListingsState extends Value {
  /** The listings of all pages so far. */
  abstract readonly listings: readonly Listing[];
}

/** The first page is on its way, or one that failed is tried again. */
export class PaginatedListingsUnitialized extends PaginatedListingsState {
  constructor(readonly listings: readonly Listing[] = []) {
    super();
  }
}

export class PaginatedListingsLoaded extends PaginatedListingsState {
  constructor(
    /** The last page that came. */
    readonly curSearchResult: SearchResult,
    readonly listings: readonly Listing[],
    readonly hasReachedMax = !curSearchResult.paginator.hasNextPage,
    readonly isLoading = false,
  ) {
    super();
  }

  get paginatedListings(): readonly PairListings[] {
    return PairListings.fromList(this.listings);
  }
}

export class PaginatedListingsError extends PaginatedListingsState {
  constructor(
    readonly exception: ApiResponseException,
    readonly lastSearchResult: SearchResult | undefined,
    readonly listings: readonly Listing[],
    readonly hasReachedMax: boolean,
  ) {
    super();
  }
}

type Listings = Pick<Repository, "getPaginatedListings" | "favoriteListingUpdates">;

interface Source {
  url?: string;
  /** What is no longer liked stays here, but the server's list has moved up. */
  areFavorites?: boolean;
}

/** An endless list of listings, fed by the address of its first page, by a page at hand, or both. */
export class PaginatedListingsBloc extends Bloc<PaginatedListingsEvent, PaginatedListingsState> {
  constructor(
    initialResult?: SearchResult,
    { url, areFavorites = false }: Source = {},
    repository: Listings = locate("repository"),
  ) {
    super(
      initialResult
        ? new PaginatedListingsLoaded(initialResult, initialResult.items)
        : new PaginatedListingsUnitialized(),
    );
    const load = async (page: number | undefined, last: SearchResult | undefined) => {
      const address = last ? last.paginator.nextPageUrl : url;
      if (!address) throw new Error("These listings have no first page to load");
      return repository.getPaginatedListings(
        areFavorites && page !== undefined ? withPage(address, Math.max(1, page)) : address,
      );
    };
    const pages = new Paging<SearchResult>(
      this,
      load,
      (list) => this.emit(this.stateOf(list)),
      initialResult,
    );
    this.on(Fetch, () => pages.next());
    this.on(ReFetch, ({ complete }) => pages.refresh().finally(complete));
    this.on(UpdateFavorites, ({ update: { listingId, isFavorite } }) => {
      pages.update(listingId, (listing) => listing.copyWith({ isFavorite }));
      if (areFavorites && !isFavorite) pages.remove(listingId, { staysInSight: true });
    });
    this.follow(repository.favoriteListingUpdates, (update) =>
      this.add(new UpdateFavorites(update)),
    );
    if (!initialResult) this.add(new Fetch());
  }

  override add(event: PaginatedListingsEvent): void {
    super.add(event);
    if (this.isClosed && event instanceof ReFetch) event.complete();
  }

  private stateOf(list: PagedList<SearchResult>): PaginatedListingsState {
    const { items, lastPage, hasReachedMax, isLoadingFirst, isLoadingNext, error } = list;
    if (error) return new PaginatedListingsError(error, lastPage, items, hasReachedMax);
    const isTriedAgain =
      (isLoadingFirst || isLoadingNext) && !(this.state instanceof PaginatedListingsLoaded);
    if (!lastPage || isTriedAgain) return new PaginatedListingsUnitialized(items);
    return new PaginatedListingsLoaded(lastPage, items, hasReachedMax, isLoadingNext);
  }
}

function withPage(address: string, page: number): string {
  const url = new URL(address);
  url.searchParams.set("page", String(page));
  return url.href;
}
