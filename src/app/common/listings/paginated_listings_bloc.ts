import type { Listing } from "@/core/data/models/listing";
import type { SearchResult } from "@/core/data/models/search_result";
import type { FavoriteListingUpdate } from "@/core/data/repository/changes";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { throttleDroppable } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { PairListings } from "./pair_listings";
import { updateListings } from "./update_listings";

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

export abstract class PaginatedListingsState extends Value {}

export class PaginatedListingsUnitialized extends PaginatedListingsState {}

export class PaginatedListingsLoaded extends PaginatedListingsState {
  constructor(
    /** The last page that came. */
    readonly curSearchResult: SearchResult,
    /** Those of all pages so far. */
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
    /** What had been loaded before. */
    readonly listings: readonly Listing[],
    readonly hasReachedMax: boolean,
  ) {
    super();
  }
}

type Listings = Pick<Repository, "getPaginatedListings" | "favoriteListingUpdates">;

/** An endless list of listings, fed by the address of its first page, by a page at hand, or both. */
export class PaginatedListingsBloc extends Bloc<PaginatedListingsEvent, PaginatedListingsState> {
  private readonly url: string | undefined;
  private handled: PaginatedListingsEvent | undefined;

  constructor(
    initialResult?: SearchResult,
    { url }: { url?: string } = {},
    private readonly repository: Listings = locate("repository"),
  ) {
    super(
      initialResult
        ? new PaginatedListingsLoaded(initialResult, initialResult.items)
        : new PaginatedListingsUnitialized(),
    );
    this.url = url;
    const requests = this.lane(throttleDroppable);
    this.on(Fetch, (event, emit) => this.load(event, emit, () => this.fetch(emit)), requests);
    this.on(ReFetch, (event, emit) => this.refetch(event, emit), requests);
    this.on(UpdateFavorites, ({ update }, emit) => this.updateFavorites(update, emit));
    this.follow(repository.favoriteListingUpdates, (update) =>
      this.add(new UpdateFavorites(update)),
    );
    if (!initialResult) this.add(new Fetch());
  }

  override add(event: PaginatedListingsEvent): void {
    super.add(event);
    // A handler starts within `add`. A refresh that was dropped instead is over at once.
    if (event instanceof ReFetch && this.handled !== event) event.complete();
  }

  protected override onHandlerFailed(
    _: PaginatedListingsEvent,
    emit: Emit<PaginatedListingsState>,
  ): void {
    if (this.state instanceof PaginatedListingsLoaded) {
      emit(this.state.copyWith({ isLoading: false }));
    }
  }

  private async refetch(event: ReFetch, emit: Emit<PaginatedListingsState>): Promise<void> {
    try {
      await this.load(event, emit, () => this.loadFirstPage(emit));
    } finally {
      event.complete();
    }
  }

  private async load(
    event: PaginatedListingsEvent,
    emit: Emit<PaginatedListingsState>,
    steps: () => Promise<void>,
  ): Promise<void> {
    this.handled = event;
    const before = this.state;
    try {
      await steps();
    } catch (error) {
      reportFailure(this, error);
      emit(errorAfter(this.state instanceof PaginatedListingsLoaded ? this.state : before, error));
    }
  }

  private fetch(emit: Emit<PaginatedListingsState>): Promise<void> {
    const { state } = this;
    if (state instanceof PaginatedListingsLoaded) return this.loadNextPage(state, emit);
    if (state instanceof PaginatedListingsError) return this.retry(state, emit);
    return this.loadFirstPage(emit);
  }

  private async loadFirstPage(emit: Emit<PaginatedListingsState>): Promise<void> {
    if (this.url === undefined) throw new Error("These listings have no first page to load");
    const result = await this.repository.getPaginatedListings(this.url);
    emit(new PaginatedListingsLoaded(result, result.items));
  }

  private async loadNextPage(
    state: PaginatedListingsLoaded,
    emit: Emit<PaginatedListingsState>,
  ): Promise<void> {
    const { nextPageUrl } = state.curSearchResult.paginator;
    if (state.hasReachedMax || !nextPageUrl) return;
    emit(state.copyWith({ isLoading: true }));
    const result = await this.repository.getPaginatedListings(nextPageUrl);
    // Hearts may have changed meanwhile.
    const current = this.state as PaginatedListingsLoaded;
    emit(
      result.items.length === 0
        ? current.copyWith({ hasReachedMax: true, isLoading: false })
        : new PaginatedListingsLoaded(result, [...current.listings, ...result.items]),
    );
  }

  private async retry(
    { lastSearchResult, listings }: PaginatedListingsError,
    emit: Emit<PaginatedListingsState>,
  ): Promise<void> {
    emit(new PaginatedListingsUnitialized());
    const nextPageUrl = lastSearchResult?.paginator.nextPageUrl;
    if (!nextPageUrl) return this.loadFirstPage(emit);
    const result = await this.repository.getPaginatedListings(nextPageUrl);
    emit(new PaginatedListingsLoaded(result, [...listings, ...result.items]));
  }

  private updateFavorites(
    { listingId, isFavorite }: FavoriteListingUpdate,
    emit: Emit<PaginatedListingsState>,
  ): void {
    if (!(this.state instanceof PaginatedListingsLoaded)) return;
    const listings = updateListings(this.state.listings, listingId, isFavorite);
    if (listings !== this.state.listings) emit(this.state.copyWith({ listings }));
  }
}

/** What was loaded before a failure stays, so that a retry goes on from there. */
function errorAfter(
  state: PaginatedListingsState,
  exception: ApiResponseException,
): PaginatedListingsError {
  if (state instanceof PaginatedListingsLoaded) {
    const { curSearchResult, listings, hasReachedMax } = state;
    return new PaginatedListingsError(exception, curSearchResult, listings, hasReachedMax);
  }
  if (state instanceof PaginatedListingsError) {
    const { lastSearchResult, listings, hasReachedMax } = state;
    return new PaginatedListingsError(exception, lastSearchResult, listings, hasReachedMax);
  }
  return new PaginatedListingsError(exception, undefined, [], true);
}
