import { updateListings } from "@/app/listings/update_listings";
import { once } from "@/core/containers/once";
import { sender } from "@/core/containers/request";
import { RequestBloc } from "@/core/containers/request_bloc";
import type { Category } from "@/core/data/models/category";
import type { RequestParams } from "@/core/data/models/request_params";
import type { SearchResult } from "@/core/data/models/search_result";
import type { User } from "@/core/data/models/user";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import type { Emit } from "@/packages/bloc/bloc";
import { concurrent, sequential } from "@/packages/bloc/transformers";
import type { Changes } from "@/packages/equality/changes";
import {
  type ApiResponseException,
  ResourceNotFoundFailure,
  UnauthorizedFailure,
} from "@/packages/zarnel_api/api_exception";
import type { SavedSearchesBloc } from "./saved_searches/saved_searches_bloc";
import { SavedSearchGone } from "./saved_searches/saved_searches_event";
import { SavedSearchesLoaded } from "./saved_searches/saved_searches_state";
import {
  AllSearchFiltersCleared,
  CategorySelected,
  DrawerClosed,
  DrawerOpened,
  FilterTapped,
  SavedSearchDeleted,
  SavedSearchLookedUp,
  SavedSearchRemotelyDeleted,
  SavedSearchRequested,
  ScrollingIndexSelected,
  SearchChange,
  type SearchEvent,
  SearchFiltersCleared,
  SearchFilterUndone,
  SearchInitiated,
  SearchResultsRefreshed,
  SearchSaved,
  SearchWithParamsInitiated,
  SearchWithSellerAndCategory,
  SearchWithSellerInitiated,
  SellerLoaded,
} from "./search_event";
import { SearchState } from "./search_state";

export interface SearchArguments {
  readonly savedSearchId?: string;
  readonly category?: Category;
  readonly query?: string;
  readonly params?: RequestParams;
  readonly seller?: User;
}

type Searches = Pick<
  Repository,
  | "searchWithParams"
  | "getSellerAds"
  | "getSavedSearchResult"
  | "saveSearch"
  | "deleteSavedSearch"
  | "addQuery"
  | "favoriteListingUpdates"
>;

interface SavedNow {
  readonly id: string | undefined;
  readonly searchResult: SearchResult;
}

/** One search, its filters and its first page. What is tapped runs one at a time, requests included. */
export class SearchBloc extends RequestBloc<SearchEvent, SearchState> {
  /** The hearts that changed since the page was opened. */
  private readonly hearts = new Map<string, boolean>();

  private readonly saveOnce = once(
    ({ keyword, searchResult: { filters, params } }: SearchState) =>
      this.repository.saveSearch(keyword, filters, params?.sort),
    async ({ searchResult: { requestParams = {} } }) => {
      const { savedSearch } = await this.search(requestParams);
      return savedSearch !== undefined && { answer: savedSearch };
    },
  );

  constructor(
    private readonly savedSearches: SavedSearchesBloc,
    opened: SearchArguments = {},
    private readonly repository: Searches = locate("repository"),
  ) {
    super(new SearchState(), sequential);
    const first = firstEvent(opened);
    const change = <Given>(changes: Given & Changes<SearchState, Given>, emit: Emit<SearchState>) =>
      emit(this.state.copyWith(changes));

    this.on(SearchChange, async (event, emit) => {
      const { waitingTaps } = this.state;
      if (event instanceof FilterTapped) {
        change({ waitingTaps: waitingTaps.filter((tap) => tap !== event) }, emit);
      }
      const params = event.from(this.state);
      if (params) await this.load(params, emit, event);
    });
    this.on(SearchResultsRefreshed, async ({ complete }, emit) => {
      // As long as no search has succeeded, the first one is tried again.
      const { requestParams } = this.state.searchResult;
      if (!requestParams) await this.handleEvent(first, emit);
      else if (complete) await this.refresh(requestParams, emit);
      else await this.load(requestParams, emit);
      complete?.();
    });
    this.on(SavedSearchLookedUp, (_, emit) => this.lookUp(emit), concurrent);
    this.sends(SavedSearchRequested, ({ id }) => repository.getSavedSearchResult(id), {
      during: () => new SearchState(),
      done: (searchResult, { id: savedSearchId }) =>
        this.state.copyWith({
          searchResult,
          initialQuery: searchResult.params?.q ?? "",
          savedSearchId,
          isLoading: false,
        }),
      failed: (error) =>
        this.state.copyWith({
          isLoading: false,
          hasLoadFailed: true,
          isInaccessible:
            error instanceof UnauthorizedFailure || error instanceof ResourceNotFoundFailure,
          error,
        }),
    });

    // The next search needn't wait for it, and may be shown by then.
    const save = sender(this, () => this.save(), {
      during: () => this.state.copyWith({ isSaving: true }),
      done: ({ id, searchResult }: SavedNow) =>
        this.state.copyWith({
          isSaving: false,
          message: "search_saved",
          ...(searchResult === this.state.searchResult && { savedSearchId: id }),
        }),
      failed: (error: ApiResponseException) => this.state.copyWith({ isSaving: false, error }),
    });
    this.on(SearchSaved, (_, emit) => {
      const { savedSearchId, hasLoadFailed } = this.state;
      const isDone = savedSearchId !== undefined; // by an earlier tap
      if (isDone || hasLoadFailed) change({ isSaving: false }, emit);
      else void save((next) => this.emit(next));
    });
    this.sends(SavedSearchDeleted, () => this.unsave(), {
      done: () =>
        this.state.copyWith({ savedSearchId: undefined, message: "saved_search_deleted" }),
      failed: (error) => this.state.copyWith({ error }),
    });
    this.on(SavedSearchRemotelyDeleted, ({ id }, emit) => {
      if (id === this.state.savedSearchId) change({ savedSearchId: undefined }, emit);
    });

    this.on(DrawerOpened, (_, emit) =>
      change({ lastState: this.undoPoint, showUndo: false, isDrawerOpen: true }, emit),
    );
    this.on(DrawerClosed, (_, emit) =>
      change({ allowScrollToIndex: false, isDrawerOpen: false }, emit),
    );
    this.on(ScrollingIndexSelected, ({ index }, emit) =>
      change({ scrollIndex: index, allowScrollToIndex: true }, emit),
    );
    this.on(AllSearchFiltersCleared, (_, emit) => this.clearAll(emit));
    this.on(SearchFilterUndone, (_, emit) => this.undo(emit));
    this.on(SellerLoaded, ({ seller }, emit) => change({ seller }, emit));
    this.on(SearchFiltersCleared, (_, emit) =>
      change({ isLoading: false, showUndo: false, error: undefined }, emit),
    );

    this.follow(savedSearches.stream, (state) => {
      if (state instanceof SavedSearchesLoaded && state.deletedId !== undefined) {
        this.add(new SavedSearchRemotelyDeleted(state.deletedId));
      }
    });
    this.follow(repository.favoriteListingUpdates, ({ listingId, isFavorite }) =>
      this.hearts.set(listingId, isFavorite),
    );
    this.add(first);
  }

  override add(event: SearchEvent): void {
    const { waitingTaps } = this.state;
    if (event instanceof FilterTapped) {
      this.emit(this.state.copyWith({ waitingTaps: [...waitingTaps, event] }));
    }
    if (event instanceof SearchSaved) this.emit(this.state.copyWith({ isSaving: true }));
    super.add(event);
  }

  /** The filters show the new choice at once; the results belong to it when they are there. */
  private load(
    params: RequestParams,
    emit: Emit<SearchState>,
    change?: SearchChange,
  ): Promise<void> {
    const { searchResult } = this.state;
    // The parameters name a place, but don't say what it is called.
    const filters =
      change instanceof FilterTapped
        ? change.drawAmong(searchResult.filters)
        : searchResult.filters;
    emit(
      this.state.copyWith({
        ...change?.among,
        isLoading: true,
        isRefreshing: false,
        hasLoadFailed: false,
        searchResult: searchResult
          .copyWith({ filters })
          .updateSearchFiltersFromRequestParams(params),
        allowScrollToIndex: false,
        savedSearchId: undefined,
      }),
    );
    return this.asks(emit, () => this.search(params), {
      done: (result) => this.loaded(result, params),
      failed: (error) =>
        this.state.copyWith({
          isLoading: false,
          hasLoadFailed: true,
          isInaccessible: this.state.searchWithSeller && error instanceof ResourceNotFoundFailure,
          showUndo: true,
          error,
        }),
    });
  }

  /** A failure leaves the results as they are. */
  private refresh(params: RequestParams, emit: Emit<SearchState>): Promise<void> {
    emit(this.state.copyWith({ isRefreshing: true, allowScrollToIndex: false }));
    return this.asks(emit, () => this.search(params), {
      done: (result) => this.loaded(result, params),
      failed: (error) => this.state.copyWith({ isRefreshing: false, showUndo: true, error }),
    });
  }

  /** Nobody has asked for this: nothing waits for it, and a failure isn't told. */
  private async lookUp(emit: Emit<SearchState>): Promise<void> {
    const { searchResult, hasLoadFailed } = this.state;
    const { requestParams } = searchResult;
    if (!requestParams || hasLoadFailed) return this.add(new SearchResultsRefreshed());
    const isOvertaken = () =>
      this.state.searchResult !== searchResult || this.state.savedSearchId !== undefined;
    await this.asks(emit, () => this.search(requestParams), {
      done: ({ savedSearch: savedSearchId }) =>
        isOvertaken() ? this.state : this.state.copyWith({ savedSearchId }),
      failed: () => this.state,
    });
  }

  private search(params: RequestParams): Promise<SearchResult> {
    const { seller, searchWithSeller } = this.state;
    return seller && searchWithSeller
      ? this.repository.getSellerAds(params, seller.id)
      : this.repository.searchWithParams(params);
  }

  private loaded(searchResult: SearchResult, params: RequestParams): SearchState {
    // Whoever left the page may have signed out since.
    if (searchResult.docCount > 0 && !this.state.searchWithSeller && !this.isClosed) {
      this.repository.addQuery(params.q ?? "", params).catch((error) => this.reportError(error));
    }
    return this.state.copyWith({
      searchResult,
      initialQuery: params.q,
      isLoading: false,
      isRefreshing: false,
      hasLoadFailed: false,
      showUndo: true,
      error: undefined,
      savedSearchId: searchResult.savedSearch,
    });
  }

  private save(): Promise<SavedNow> {
    const { searchResult } = this.state;
    return this.saveOnce(this.state).then((id) => ({ id, searchResult }));
  }

  private unsave(): Promise<void> | undefined {
    const { savedSearchId } = this.state;
    if (savedSearchId === undefined) return undefined;
    const deleted = this.repository.deleteSavedSearch(savedSearchId);
    return deleted.then(() => this.savedSearches.add(new SavedSearchGone(savedSearchId)));
  }

  private get undoPoint(): SearchState {
    const over = { lastState: undefined, showUndo: false, error: undefined };
    return this.state.copyWith({ ...over, waitingTaps: [] });
  }

  private async clearAll(emit: Emit<SearchState>): Promise<void> {
    if (!this.state.lastState) return;
    const { q, sort } = this.state.searchResult.params ?? {};
    emit(this.state.copyWith({ lastState: this.undoPoint, showUndo: false }));
    await this.load({ ...(q !== undefined && { q }), ...(sort !== undefined && { sort }) }, emit);
  }

  /** The results come back without a request as they were, but for the hearts. */
  private undo(emit: Emit<SearchState>): void {
    const { lastState, isDrawerOpen, isSaving, waitingTaps } = this.state;
    if (!lastState) return;
    const searchResult = this.withHearts(lastState.searchResult);
    emit(lastState.copyWith({ lastState, isDrawerOpen, isSaving, waitingTaps, searchResult }));
  }

  private withHearts(result: SearchResult): SearchResult {
    let { items } = result;
    for (const [id, isFavorite] of this.hearts) items = updateListings(items, id, isFavorite);
    return items === result.items ? result : result.copyWith({ items });
  }
}

function firstEvent({ savedSearchId, category, query, params, seller }: SearchArguments) {
  if (seller && category) return new SearchWithSellerAndCategory(seller, category);
  if (seller) return new SearchWithSellerInitiated(seller, params);
  if (savedSearchId !== undefined) return new SavedSearchRequested(savedSearchId);
  if (category) return new CategorySelected(category);
  if (params) return new SearchWithParamsInitiated(query ?? "", params);
  return new SearchInitiated(query ?? "");
}
