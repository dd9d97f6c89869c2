import type { SearchFilter, SearchFilterBucket } from "@/core/data/models/search_filter";
import { SearchResult } from "@/core/data/models/search_result";
import type { User } from "@/core/data/models/user";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { FilterTapped } from "./search_event";

export class SearchState extends Value {
  static override readonly toldOnce: News<SearchState> = [
    "isInaccessible",
    "initialQuery",
    "message",
  ];

  /** The current results. While a search runs, its filters already show the new choice. */
  readonly searchResult: SearchResult = SearchResult.empty;
  readonly isLoading: boolean = true;
  /** These come after the search that is running, each in its turn. */
  readonly waitingTaps: readonly FilterTapped[] = [];
  /** Set by a pull to refresh. The results stay in view. */
  readonly isRefreshing: boolean = false;
  /** The results don't belong to the chosen filters, since the search for them failed. */
  readonly hasLoadFailed: boolean = false;
  /** The saved search that was asked for is somebody else's, or the seller doesn't exist: the page closes. */
  readonly isInaccessible?: boolean;
  /** The keyword of the load that has just ended. */
  readonly initialQuery?: string;
  /** An undo goes back to this. */
  readonly lastState?: SearchState;
  readonly showUndo: boolean = false;
  /** The key of a text that tells of a success. */
  readonly message?: string;
  readonly error?: ApiResponseException;
  /** The filter that the drawer should show; 0 is the seller. */
  readonly scrollIndex?: number;
  readonly allowScrollToIndex: boolean = false;
  readonly isDrawerOpen: boolean = false;
  readonly seller?: User;
  /** Only the seller's listings are searched. */
  readonly searchWithSeller: boolean = false;
  /** Set from the tap on, also while the results have yet to come. */
  readonly isSaving: boolean = false;
  /** The saved search that this one matches. */
  readonly savedSearchId?: string;

  /** A search has succeeded; before that there is nothing to narrow. */
  get hasResult(): boolean {
    return this.searchResult.paginator !== SearchResult.empty.paginator;
  }

  /** Several of this seller's listings can be gathered for one offer. */
  get sellerWithBundles(): User | undefined {
    const { seller, searchWithSeller, searchResult } = this;
    return searchWithSeller && searchResult.isBundleEnabled ? seller : undefined;
  }

  /** The filters as they are drawn: with all that was tapped. */
  get filters(): readonly SearchFilter[] {
    return this.waitingTaps.reduce(
      (filters, tap) => tap.drawAmong(filters),
      this.searchResult.filters,
    );
  }

  /** The seller's switch as it is drawn. */
  get isSellerChosen(): boolean {
    const tap = this.waitingTaps.findLast(({ among }) => among);
    return tap?.among?.searchWithSeller ?? this.searchWithSeller;
  }

  get keyword(): string {
    return this.searchResult.params?.q ?? "";
  }

  get hasQuery(): boolean {
    return this.keyword !== "";
  }

  get getSelectedCategory(): SearchFilterBucket | undefined {
    return this.searchResult.filters.find(({ type }) => type === "category")?.getSelectedBucket();
  }

  get isFilterSelected(): boolean {
    return this.searchResult.filters.some(({ selected }) => selected);
  }

  get showClearAll(): boolean {
    return !this.isLoading && this.isFilterSelected;
  }

  get areFiltersLoaded(): boolean {
    return this.searchResult.filters.length > 0;
  }

  /** Another number for every result that came, so that a list of them begins anew. */
  get searchParamsKey(): number {
    return numberOf(this.searchResult);
  }
}

const numbers = new WeakMap<SearchResult, number>();
let lastNumber = 0;

function numberOf(result: SearchResult): number {
  const number = numbers.get(result) ?? ++lastNumber;
  numbers.set(result, number);
  return number;
}
