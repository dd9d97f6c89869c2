/*
 * Defines what can be asked of the search bloc, and lets the events that change a search work out
 * its new parameters themselves. Such an event receives the current parameters in from and returns
 * a new object, which the bloc loads. Some changes touch one or two keys and keep the rest, while
 * others bring a complete set that replaces everything. The remaining events carry at most some
 * data, and the bloc decides what they do.
 */
import type { Category } from "@/core/data/models/category";
import type { Place } from "@/core/data/models/place";
import {
  formatBound,
  parseRequestParams,
  type RequestParams,
} from "@/core/data/models/request_params";
import type { User } from "@/core/data/models/user";

export abstract class SearchEvent {}

/** Leads to another search. */
export abstract class SearchChange extends SearchEvent {
  /** The parameters of the new search, by those of the current one; undefined for no change. */
  abstract from(params: RequestParams): RequestParams | undefined;
}

/** A value that isn't given removes the parameter. */
function withParam(params: RequestParams, key: string, value: string | undefined): RequestParams {
  // Builds a new object, because the given one still belongs to the bloc's state. From q=bike and
  // sort=new, the key sort with undefined leaves q=bike, and with old gives q=bike and sort=old.
  const { [key]: _, ...others } = params;
  return value === undefined ? others : { ...others, [key]: value };
}

export class SearchInitiated extends SearchChange {
  constructor(readonly query: string) {
    super();
  }

  /**
   * The other parameters stay, so a new keyword keeps the filters and the sort order.
   */
  from = (params: RequestParams) => withParam(params, "q", this.query);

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

  /**
   * Ignores the current parameters, so earlier filters don't carry over. The copy keeps the
   * event's own object apart from the one that is loaded.
   */
  from = () => ({ ...this.params });

  override toString = () => `SearchWithParamsInitiated query: ${this.query}`;
}

/**
 * Not a SearchChange, because the seller has to be in the state before the request is chosen; the
 * bloc does both steps.
 */
export class SearchWithSellerInitiated extends SearchEvent {
  constructor(
    readonly seller: User,
    readonly params: RequestParams = {},
  ) {
    super();
  }
}

export class SearchWithSellerAndCategory extends SearchEvent {
  constructor(
    readonly seller: User,
    readonly category: Category,
  ) {
    super();
  }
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

  from = (params: RequestParams) => withParam(params, "category", this.category.id);
}

/**
 * Gives back an object even when no category was set, so the search runs again in that case too.
 */
export class CategoryRemoved extends SearchChange {
  from = (params: RequestParams) => withParam(params, "category", undefined);
}

/** The link of a filter's value is the whole next search. */
abstract class BucketSelected extends SearchChange {
  constructor(readonly link: string | undefined) {
    super();
  }

  /**
   * Without a link the answer is undefined, which the bloc takes as no change and sends no
   * request.
   */
  from = () => (this.link === undefined ? undefined : readableParams(this.link));
}

/**
 * Each piece is parsed on its own, so one that makes the parser throw is dropped and the rest
 * survive. If b=% can't be read in a=1&b=%&c=3, a and c remain.
 */
function readableParams(link: string): RequestParams {
  const pieces = link.split("&").map((piece) => {
    try {
      return parseRequestParams(piece);
    } catch {
      return {};
    }
  });
  // The pieces are merged from left to right, so the last one wins when a key is repeated.
  return Object.assign({}, ...pieces);
}

/** A category of the filter's tree. */
export class FilterSelected extends BucketSelected {
  override toString = () => `FilterSelected: ${this.link}`;
}

export class MultiFilterSelected extends BucketSelected {
  override toString = () => `MultiFilterSelected: ${this.link}`;
}

export class RadioSelected extends BucketSelected {
  override toString = () => `RadioSelected: ${this.link}`;
}

/**
 * Moves the lower bound alone: the key size with the value 10 sets size_min and leaves size_max as
 * it was.
 */
export class MinMaxFilterMinSelected extends SearchChange {
  constructor(
    readonly key: string,
    readonly value: string | undefined,
  ) {
    super();
  }

  from = (params: RequestParams) => withParam(params, `${this.key}_min`, this.value);

  override toString = () => `MinMaxSelectedMin: ${this.key}`;
}

/**
 * Moves the upper bound alone; an undefined value removes it and keeps the lower one.
 */
export class MinMaxFilterMaxSelected extends SearchChange {
  constructor(
    readonly key: string,
    readonly value: string | undefined,
  ) {
    super();
  }

  from = (params: RequestParams) => withParam(params, `${this.key}_max`, this.value);

  override toString = () => `MinMaxSelectedMax: ${this.key}`;
}

export class RangeFilterUpdated extends SearchChange {
  constructor(
    readonly key: string,
    readonly min?: number,
    readonly max?: number,
  ) {
    super();
  }

  /**
   * Sets both bounds in one change, so one request is sent and not two. The key year with a min of
   * 2000 and no max sets year_min and removes year_max, even if a maximum was set before.
   */
  from(params: RequestParams): RequestParams {
    // Compared with undefined and not tested for truth, so that 0 counts as a real bound.
    const written = (bound?: number) => (bound === undefined ? undefined : formatBound(bound));
    const withMin = withParam(params, `${this.key}_min`, written(this.min));
    return withParam(withMin, `${this.key}_max`, written(this.max));
  }

  override toString = () => `MinRangeFormUpdated: ${this.key}`;
}

export class LocationFilterSelected extends SearchChange {
  constructor(readonly place: Place | undefined) {
    super();
  }

  /**
   * A cleared place removes place_id and leaves the other filters alone.
   */
  from = (params: RequestParams) => withParam(params, "place_id", this.place?.id);

  override toString = () => `LocationFilterSelected: ${this.place?.id}`;
}

export class SortOptionUpdated extends SearchChange {
  constructor(readonly value: string) {
    super();
  }

  from = (params: RequestParams) => withParam(params, "sort", this.value);

  override toString = () => `ChangeSortOption: ${this.value}`;
}

/** Back to the seller's listings. */
export class SearchWithSellerEnabled extends SearchEvent {}

/** The same search among everybody's listings. */
export class SearchWithSellerDisabled extends SearchEvent {}

export class SearchResultsRefreshed extends SearchEvent {
  /** `complete` is given by a pull to refresh, whose indicator it ends. */
  constructor(readonly complete?: () => void) {
    super();
  }
}

/**
 * Carries no data, because the bloc saves the search that is in its own state.
 */
export class SearchSaved extends SearchEvent {}

/**
 * The bloc takes the id from its state, so this does nothing when the search isn't saved.
 */
export class SavedSearchDeleted extends SearchEvent {}

/** A saved search was deleted elsewhere. */
export class SavedSearchRemotelyDeleted extends SearchEvent {
  constructor(readonly id: string) {
    super();
  }
}

/**
 * Has to be added before the filters are changed, since the bloc takes its undo point on this
 * event.
 */
export class DrawerOpened extends SearchEvent {}

export class DrawerClosed extends SearchEvent {}

/** The drawer is to show this filter; 0 is the seller. */
export class ScrollingIndexSelected extends SearchEvent {
  constructor(readonly index: number) {
    super();
  }
}

/**
 * Does nothing as long as there is no undo point, and spares the keyword and the sort order.
 */
export class AllSearchFiltersCleared extends SearchEvent {}

/** Takes back what was changed since the drawer was opened. */
export class SearchFilterUndone extends SearchEvent {}

/** The page goes away. */
export class SearchFiltersCleared extends SearchEvent {}
