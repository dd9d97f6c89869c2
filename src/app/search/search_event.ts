import type { Category } from "@/core/data/models/category";
import type { Place } from "@/core/data/models/place";
import {
  formatBound,
  parseRequestParams,
  type RequestParams,
} from "@/core/data/models/request_params";
import type { SearchFilter } from "@/core/data/models/search_filter";
import type { SearchResult } from "@/core/data/models/search_result";
import type { User } from "@/core/data/models/user";
import type { SearchState } from "./search_state";

export abstract class SearchEvent {}

/** Such an event leads to another search. */
export abstract class SearchChange extends SearchEvent {
  /** Tells whose listings are searched from now on, where that changes, too. */
  readonly among?: Partial<Pick<SearchState, "seller" | "searchWithSeller">>;

  /** The parameters of the new search; undefined for no change. */
  abstract from(state: SearchState): RequestParams | undefined;
}

/** These belong to the last search that succeeded. */
const paramsOf = ({ searchResult }: SearchState): RequestParams => searchResult.requestParams ?? {};

/** A value that isn't given removes the parameter. */
function withParam(params: RequestParams, key: string, value: string | undefined): RequestParams {
  const { [key]: _, ...others } = params;
  return value === undefined ? others : { ...others, [key]: value };
}

export class SearchInitiated extends SearchChange {
  constructor(readonly query: string) {
    super();
  }

  /** A search that has just come to its end isn't repeated. */
  from(state: SearchState): RequestParams | undefined {
    const isShown = this.query === state.keyword && state.initialQuery !== undefined;
    return isShown ? undefined : withParam(paramsOf(state), "q", this.query);
  }

  override toString = () => `SearchInitiated query: ${this.query}`;
}

/** The keyword is among the parameters. */
export class SearchWithParamsInitiated extends SearchChange {
  constructor(
    readonly query: string,
    readonly params: RequestParams,
  ) {
    super();
  }

  from = () => ({ ...this.params });

  override toString = () => `SearchWithParamsInitiated query: ${this.query}`;
}

export class SearchWithSellerInitiated extends SearchChange {
  override readonly among: SearchChange["among"];

  constructor(
    readonly seller: User,
    readonly params: RequestParams = {},
  ) {
    super();
    this.among = { seller, searchWithSeller: true };
  }

  from = () => this.params;
}

export class SearchWithSellerAndCategory extends SearchChange {
  override readonly among: SearchChange["among"];

  constructor(
    readonly seller: User,
    readonly category: Category,
  ) {
    super();
    this.among = { seller, searchWithSeller: true };
  }

  from = (state: SearchState) => withParam(paramsOf(state), "category", this.category.id);
}

export class SavedSearchRequested extends SearchEvent {
  constructor(readonly id: string) {
    super();
  }

  override toString = () => `SavedSearchRequested id: ${this.id}`;
}

export class CategorySelected extends SearchChange {
  constructor(readonly category: Category) {
    super();
  }

  from = (state: SearchState) => withParam(paramsOf(state), "category", this.category.id);
}

export class CategoryRemoved extends SearchChange {
  from = (state: SearchState) => withParam(paramsOf(state), "category", undefined);
}

/** A tap on a filter. It may have to wait for the results of the one before, and is drawn at once. */
export abstract class FilterTapped extends SearchChange {
  /** The seller is a filter without a key, which only `among` tells of. */
  constructor(readonly filterKey?: string) {
    super();
  }

  draw(filter: SearchFilter): SearchFilter {
    return filter;
  }

  drawAmong(filters: SearchResult["filters"]): SearchResult["filters"] {
    return filters.map((filter) => (filter.key === this.filterKey ? this.draw(filter) : filter));
  }
}

/** Leads back to the seller's listings. */
export class SearchWithSellerEnabled extends FilterTapped {
  override readonly among = { searchWithSeller: true };
  from = paramsOf;
}

/** Searches for the same among everybody's listings. */
export class SearchWithSellerDisabled extends FilterTapped {
  override readonly among = { searchWithSeller: false };
  from = paramsOf;
}

/**
 * The link of a filter's value is the whole next search. It is taken from the results that are there when
 * the event's turn comes, so that quick taps add up.
 */
abstract class BucketSelected extends FilterTapped {
  constructor(
    filterKey: string,
    readonly value: string,
  ) {
    super(filterKey);
  }

  override draw = (filter: SearchFilter) => filter.toggle(this.value);

  from({ searchResult }: SearchState): RequestParams | undefined {
    const filter = searchResult.filters.find(({ key }) => key === this.filterKey);
    const link = filter?.flattenedBuckets.find(({ value }) => value === this.value)?.url;
    return link === undefined ? undefined : readableParams(link);
  }
}

function readableParams(link: string): RequestParams {
  const pieces = link.split("&").map((piece) => {
    try {
      return parseRequestParams(piece);
    } catch {
      return {};
    }
  });
  return Object.assign({}, ...pieces);
}

export class FilterSelected extends BucketSelected {
  override toString = () => `FilterSelected: ${this.filterKey}`;
}

export class MultiFilterSelected extends BucketSelected {
  override toString = () => `MultiFilterSelected: ${this.filterKey}`;
}

export class RadioSelected extends BucketSelected {
  override toString = () => `RadioSelected: ${this.filterKey}`;
}

export class MinMaxFilterMinSelected extends FilterTapped {
  constructor(
    key: string,
    readonly value: string | undefined,
  ) {
    super(key);
  }

  override draw = (filter: SearchFilter) => filter.selectBounds({ min: this.value });

  from = (state: SearchState) => withParam(paramsOf(state), `${this.filterKey}_min`, this.value);

  override toString = () => `MinMaxSelectedMin: ${this.filterKey}`;
}

export class MinMaxFilterMaxSelected extends FilterTapped {
  constructor(
    key: string,
    readonly value: string | undefined,
  ) {
    super(key);
  }

  override draw = (filter: SearchFilter) => filter.selectBounds({ max: this.value });

  from = (state: SearchState) => withParam(paramsOf(state), `${this.filterKey}_max`, this.value);

  override toString = () => `MinMaxSelectedMax: ${this.filterKey}`;
}

export class RangeFilterUpdated extends FilterTapped {
  constructor(
    key: string,
    readonly min?: number,
    readonly max?: number,
  ) {
    super(key);
  }

  override draw = (filter: SearchFilter) => filter.typeBounds(this.min, this.max);

  from(state: SearchState): RequestParams {
    const written = (bound?: number) => (bound === undefined ? undefined : formatBound(bound));
    const withMin = withParam(paramsOf(state), `${this.filterKey}_min`, written(this.min));
    return withParam(withMin, `${this.filterKey}_max`, written(this.max));
  }

  override toString = () => `MinRangeFormUpdated: ${this.filterKey}`;
}

export class LocationFilterSelected extends FilterTapped {
  constructor(
    key: string,
    readonly place: Place | undefined,
  ) {
    super(key);
  }

  override draw = (filter: SearchFilter) => filter.copyWith({ place: this.place });

  from = (state: SearchState) => withParam(paramsOf(state), "place_id", this.place?.id);

  override toString = () => `LocationFilterSelected: ${this.place?.id}`;
}

export class SortOptionUpdated extends SearchChange {
  constructor(readonly value: string) {
    super();
  }

  from = (state: SearchState) => withParam(paramsOf(state), "sort", this.value);

  override toString = () => `ChangeSortOption: ${this.value}`;
}

export class SearchResultsRefreshed extends SearchEvent {
  /** `complete` is given by a pull to refresh, whose indicator it ends. */
  constructor(readonly complete?: () => void) {
    super();
  }
}

/** Somebody has signed in, and may have saved this search. The results stay as they are. */
export class SavedSearchLookedUp extends SearchEvent {}

/** The seller couldn't be loaded before the search began, and is there now. */
export class SellerLoaded extends SearchEvent {
  constructor(readonly seller: User) {
    super();
  }
}

export class SearchSaved extends SearchEvent {}

export class SavedSearchDeleted extends SearchEvent {}

/** A saved search was deleted elsewhere. */
export class SavedSearchRemotelyDeleted extends SearchEvent {
  constructor(readonly id: string) {
    super();
  }
}

export class DrawerOpened extends SearchEvent {}

export class DrawerClosed extends SearchEvent {}

/** The drawer is to show this filter; 0 is the seller. */
export class ScrollingIndexSelected extends SearchEvent {
  constructor(readonly index: number) {
    super();
  }
}

export class AllSearchFiltersCleared extends SearchEvent {}

/** Takes back what was changed since the drawer was opened. */
export class SearchFilterUndone extends SearchEvent {}

/** The page goes away. */
export class SearchFiltersCleared extends SearchEvent {}
