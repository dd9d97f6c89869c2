/*
 * Turns search events into repository requests and keeps the result, the filters and the state of
 * the page in one SearchState. A change event works out new parameters from those of the last
 * result; load then shows them in the filters, sends the request and replaces the result. Handlers
 * take turns, so each starts from the state the one before it left. Deletions made elsewhere come
 * in through a stream and join the same queue, and undo restores a state kept earlier instead of
 * asking the server.
 */
import type { SavedSearchesBloc } from "@/app/user/saved_searches/saved_searches_bloc";
import { SavedSearchesLoaded } from "@/app/user/saved_searches/saved_searches_state";
import type { Category } from "@/core/data/models/category";
import type { RequestParams } from "@/core/data/models/request_params";
import type { User } from "@/core/data/models/user";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
import {
  AllSearchFiltersCleared,
  CategorySelected,
  DrawerClosed,
  DrawerOpened,
  SavedSearchDeleted,
  SavedSearchRemotelyDeleted,
  SavedSearchRequested,
  ScrollingIndexSelected,
  SearchChange,
  SearchEvent,
  SearchFiltersCleared,
  SearchFilterUndone,
  SearchInitiated,
  SearchResultsRefreshed,
  SearchSaved,
  SearchWithParamsInitiated,
  SearchWithSellerAndCategory,
  SearchWithSellerDisabled,
  SearchWithSellerEnabled,
  SearchWithSellerInitiated,
} from "./search_event";
import { SearchState } from "./search_state";

/** What a search page was opened with. */
export interface SearchArguments {
  readonly savedSearchId?: string;
  readonly category?: Category;
  readonly query?: string;
  readonly params?: RequestParams;
  readonly seller?: User;
}

/**
 * Only the methods used here, so a small object with these is enough to stand in for the whole
 * repository.
 */
type Searches = Pick<
  Repository,
  | "searchWithParams"
  | "getSellerAds"
  | "getSavedSearchResult"
  | "saveSearch"
  | "deleteSavedSearch"
  | "addQuery"
>;

/** One search, its filters and its first page. Events run one at a time, requests included. */
export class SearchBloc extends Bloc<SearchEvent, SearchState> {
  private readonly firstEvent: SearchEvent;

  constructor(
    savedSearches: SavedSearchesBloc,
    opened: SearchArguments = {},
    private readonly repository: Searches = locate("repository"),
  ) {
    super(new SearchState());
    // Registered once for the base class, so all events share one queue: a save tapped during a
    // load waits for the load to end.
    this.on(SearchEvent, (event, emit) => this.handle(event, emit), sequential);
    this.follow(savedSearches.stream, (state) => {
      // Goes through the queue as an event instead of emitting here, so savedSearchId doesn't
      // change in the middle of a load.
      if (state instanceof SavedSearchesLoaded && state.deletedId !== undefined) {
        this.add(new SavedSearchRemotelyDeleted(state.deletedId));
      }
    });
    this.firstEvent = firstEvent(opened);
    this.add(this.firstEvent);
  }

  protected override onHandlerFailed(_: SearchEvent, emit: Emit<SearchState>): void {
    const { state } = this;
    // A failure during a load has to raise the flag. During a refresh isLoading is false, so the
    // flag stays as it was.
    const hasLoadFailed = state.isLoading || state.hasLoadFailed;
    emit(state.copyWith({ isLoading: false, isRefreshing: false, hasLoadFailed }));
  }

  private async handle(event: SearchEvent, emit: Emit<SearchState>): Promise<void> {
    const { state } = this;
    if (event instanceof SearchChange) return this.change(event, emit);
    if (event instanceof SearchResultsRefreshed) return this.refresh(event, emit);
    if (event instanceof SavedSearchRequested) return this.openSavedSearch(event.id, emit);
    if (event instanceof SearchSaved) return this.save(emit);
    if (event instanceof SavedSearchDeleted) return this.unsave(emit);
    if (event instanceof SearchWithSellerInitiated) {
      // Must be emitted before load, which reads the seller and the flag from the state to choose
      // the request.
      emit(state.copyWith({ seller: event.seller, searchWithSeller: true }));
      return this.load(event.params, emit);
    }
    if (event instanceof SearchWithSellerAndCategory) {
      emit(state.copyWith({ seller: event.seller, searchWithSeller: true }));
      // Called directly and not added to the queue, so no other event can come between setting the
      // seller and loading the category.
      return this.change(new CategorySelected(event.category), emit);
    }
    if (event instanceof SearchWithSellerEnabled || event instanceof SearchWithSellerDisabled) {
      emit(state.copyWith({ searchWithSeller: event instanceof SearchWithSellerEnabled }));
      return this.load(this.params, emit);
    }
    if (event instanceof AllSearchFiltersCleared) return this.clearAll(emit);
    if (event instanceof SearchFilterUndone) return this.undo(emit);
    if (event instanceof DrawerOpened) {
      // The undo point is taken from the state before this emit, so it holds the filters as they
      // were when the drawer opened.
      emit(state.copyWith({ lastState: this.undoPoint, showUndo: false, isDrawerOpen: true }));
    } else if (event instanceof DrawerClosed) {
      // Withdraws the leave to scroll that ScrollingIndexSelected gave.
      emit(state.copyWith({ allowScrollToIndex: false, isDrawerOpen: false }));
    } else if (event instanceof ScrollingIndexSelected) {
      emit(state.copyWith({ scrollIndex: event.index, allowScrollToIndex: true }));
    } else if (event instanceof SavedSearchRemotelyDeleted) {
      // The search deleted elsewhere may be a different one, so the ids are compared first.
      if (event.id === state.savedSearchId) emit(state.copyWith({ savedSearchId: undefined }));
    } else if (event instanceof SearchFiltersCleared) {
      emit(state.copyWith({ isLoading: false, showUndo: false, error: undefined }));
    }
  }

  /** Those of the last search that succeeded. */
  private get params(): RequestParams {
    // Empty before the first result, so a change made then starts from its own parameter alone.
    return this.state.searchResult.requestParams ?? {};
  }

  private get undoPoint(): SearchState {
    // An undo point carries no older undo point, so earlier states don't pile up in a chain.
    return this.state.copyWith({ lastState: undefined, showUndo: false, error: undefined });
  }

  private async change(event: SearchChange, emit: Emit<SearchState>): Promise<void> {
    const { keyword, initialQuery } = this.state;
    const isShown = event instanceof SearchInitiated && event.query === keyword;
    // Submitting the keyword that is already shown sends no request. After a search without q,
    // such as one for a category alone, initialQuery is undefined and the search does run.
    if (isShown && initialQuery !== undefined) return;
    const params = event.from(this.params);
    if (params) await this.load(params, emit);
  }

  /** Tries the first event again as long as no search has succeeded. */
  private async refresh({ complete }: SearchResultsRefreshed, emit: Emit<SearchState>) {
    try {
      // Handled within this event and not added as a new one, so the finally block waits for the
      // request before it calls complete.
      if (!this.state.searchResult.requestParams) await this.handle(this.firstEvent, emit);
      else await this.load(this.params, emit, complete !== undefined);
    } finally {
      // Called after a failure as well, or the pull indicator would keep turning.
      complete?.();
    }
  }

  /**
   * A new search marks the page as loading and shows the wanted filters before the answer is
   * there, while a refresh leaves the results and the failure flag in place as it runs. The fields
   * are read before the first emit because that emit clears savedSearchId, which a failed refresh
   * has to put back.
   */
  private async load(
    params: RequestParams,
    emit: Emit<SearchState>,
    isRefreshing = false,
  ): Promise<void> {
    const { searchResult, searchWithSeller, seller, hasLoadFailed, savedSearchId } = this.state;
    emit(
      this.state.copyWith({
        isLoading: !isRefreshing,
        isRefreshing,
        hasLoadFailed: isRefreshing && hasLoadFailed,
        searchResult: isRefreshing
          ? searchResult
          : searchResult.updateSearchFiltersFromRequestParams(params),
        allowScrollToIndex: false,
        savedSearchId: undefined,
      }),
    );
    try {
      // The seller stays in the state while the search covers everybody, so the flag decides and a
      // known seller isn't enough.
      const among = searchWithSeller ? seller : undefined;
      const result = among
        ? await this.repository.getSellerAds(params, among.id)
        : await this.repository.searchWithParams(params);
      emit(
        this.state.copyWith({
          searchResult: result,
          initialQuery: params.q,
          isLoading: false,
          isRefreshing: false,
          hasLoadFailed: false,
          showUndo: true,
          error: undefined,
          savedSearchId: result.savedSearch,
        }),
      );
      // Whoever left the page may have signed out since.
      if (result.docCount > 0 && params.q?.trim() && !among && !this.isClosed) {
        // Only a keyword that found something is recorded. A q of two spaces, a docCount of 0 or a
        // search within one seller's listings is left out.
        await this.repository.addQuery(params.q, params);
      }
    } catch (error) {
      // After a failed refresh the old results are still there, so their savedSearchId comes back.
      // After a failed search the failure flag is set instead.
      const kept = isRefreshing ? { savedSearchId } : { hasLoadFailed: true };
      this.fail(error, emit, { ...kept, showUndo: true });
    }
  }

  private async openSavedSearch(id: string, emit: Emit<SearchState>): Promise<void> {
    // Starts from a fresh state, so that a seller, filters or an undo point from before don't mix
    // with the saved search.
    emit(new SearchState());
    try {
      const searchResult = await this.repository.getSavedSearchResult(id);
      // initialQuery falls back to a string and not to undefined, so change treats the keyword of
      // this search as already shown.
      emit(
        this.state.copyWith({
          searchResult,
          initialQuery: searchResult.params?.q ?? "",
          savedSearchId: id,
          isLoading: false,
        }),
      );
    } catch (error) {
      this.fail(error, emit, { hasLoadFailed: true });
    }
  }

  private async save(emit: Emit<SearchState>): Promise<void> {
    const { searchResult, keyword, savedSearchId } = this.state;
    if (savedSearchId !== undefined) return; // a second tap
    try {
      const { params, filters } = searchResult;
      const saved = await this.repository.saveSearch(keyword, filters, params?.sort);
      emit(this.state.copyWith({ savedSearchId: saved, message: "search_saved" }));
    } catch (error) {
      this.fail(error, emit);
    }
  }

  private async unsave(emit: Emit<SearchState>): Promise<void> {
    const { savedSearchId } = this.state;
    if (savedSearchId === undefined) return;
    try {
      await this.repository.deleteSavedSearch(savedSearchId);
      const message = "saved_search_deleted";
      // The id is dropped only after the request succeeded; a failure leaves the search marked as
      // saved.
      emit(this.state.copyWith({ savedSearchId: undefined, message }));
    } catch (error) {
      this.fail(error, emit);
    }
  }

  private async clearAll(emit: Emit<SearchState>): Promise<void> {
    // Needs an undo point, which opening the drawer sets.
    if (!this.state.lastState) return;
    // Only the keyword and the sort order survive: q=bike, category=5 and sort=price become q=bike
    // and sort=price. A key that wasn't set is left out, not passed as undefined.
    const { q, sort } = this.state.searchResult.params ?? {};
    // Has to come before load, which overwrites the filters that undo should bring back.
    emit(this.state.copyWith({ lastState: this.undoPoint, showUndo: false }));
    await this.load({ ...(q !== undefined && { q }), ...(sort !== undefined && { sort }) }, emit);
  }

  /** No request: the results come back as they were. */
  private undo(emit: Emit<SearchState>): void {
    const { lastState, isDrawerOpen } = this.state;
    // The kept state has no lastState of its own, so it is put back in to let clearing and undoing
    // work again. The drawer stays as it is now, because the kept state may date from before it
    // opened.
    if (lastState) emit(lastState.copyWith({ lastState, isDrawerOpen }));
  }

  /**
   * The changes are spread first, so they can't override the two ended flags or the error.
   */
  private fail(error: unknown, emit: Emit<SearchState>, changes: Partial<SearchState> = {}): void {
    reportFailure(this, error);
    emit(this.state.copyWith({ ...changes, isLoading: false, isRefreshing: false, error }));
  }
}

/**
 * The order decides when several arguments are given. A seller with a category and params opens
 * the category and ignores the params, and a saved search wins over a category without a seller.
 */
function firstEvent({ savedSearchId, category, query, params, seller }: SearchArguments) {
  if (seller && category) return new SearchWithSellerAndCategory(seller, category);
  if (seller) return new SearchWithSellerInitiated(seller, params);
  if (savedSearchId !== undefined) return new SavedSearchRequested(savedSearchId);
  if (category) return new CategorySelected(category);
  if (params) return new SearchWithParamsInitiated(query ?? "", params);
  return new SearchInitiated(query ?? "");
}
