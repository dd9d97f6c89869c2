import { reportError } from "@/packages/bloc/observer";
import { groupThousands } from "@/packages/localization/group_thousands";
import { asJson, type Json } from "@/packages/record/field";
import { bool, custom, int, list, mapOf, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { type Listing, listings } from "./listing";
import { Paginator } from "./paginator";
import { Place } from "./place";
import { parseRequestParams, type RequestParams } from "./request_params";
import { SearchFilter } from "./search_filter";

export class SearchParams extends record({ q: text().opt(), sort: text().opt() }) {}

export class SortingOption extends record({ label: text(), value: text(), selected: bool() }) {}

const numberedFilters = () => {
  const { kind } = list(custom((filter) => filter));
  return custom((filters) =>
    kind.read(filters).flatMap((filter, position) => {
      try {
        return [SearchFilter.fromJson(filter, position + 1)];
      } catch (error) {
        // Without a chosen one, the search would be saved as a wider one.
        if (asJson(filter).selected !== false) throw error;
        reportError(error);
        return [];
      }
    }),
  );
};

function countItems({ items, recent_ads }: Json): number {
  const found = items ?? recent_ads;
  return Array.isArray(found) ? found.length : 0;
}

/** The request that the web address of a search stands for. */
function paramsOfWebUrl({ web_url }: Json): RequestParams | undefined {
  const query = typeof web_url === "string" ? web_url.split("?").slice(1).at(-1) : undefined;
  return query === undefined ? undefined : parseRequestParams(query);
}

/** One page of listings, with all that is needed to refine the search. */
export class SearchResult extends record(
  {
    params: of(() => SearchParams).opt(),
    docCount: int().or(countItems),
    canSave: bool().or(false),
    isBundleEnabled: bool().or(false),
    /** The user's saved search with this id matches this one. */
    savedSearch: text().opt(),
    keywordSuggestion: text().opt(),
    sorts: list(of(() => SortingOption)).or([]),
    items: listings(),
    filters: numberedFilters().or([]),
    paginator: of(() => Paginator),
    webUrl: text().opt(),
    requestParams: mapOf(text()).or(paramsOfWebUrl),
    place: of(() => Place).opt(),
  },
  {
    equality: [
      "params",
      "docCount",
      "canSave",
      "savedSearch",
      "keywordSuggestion",
      "sorts",
      "items",
      "filters",
      "paginator",
      "requestParams",
      "isBundleEnabled",
      "place",
    ],
  },
) {
  static readonly empty = new SearchResult({
    params: new SearchParams({ q: "", sort: "best_match" }),
    items: [],
    paginator: Paginator.start,
    place: Place.empty,
  });

  /** Without the request's parameters, those of the result's web address count. */
  static override fromJson<T>(
    this: new (
      given: never,
    ) => T,
    json: unknown,
    requestParams?: RequestParams,
  ): T {
    return super.fromJson({ ...asJson(json), request_params: requestParams }) as T;
  }

  /** A plain list of listings, to be swiped through like a search. */
  static fromListings(
    items: readonly Listing[],
    docCount: number,
    paginator: Paginator,
  ): SearchResult {
    return new SearchResult({ items, docCount, paginator });
  }

  /** The result as it should look while the search for these parameters runs. */
  updateSearchFiltersFromRequestParams(requestParams: RequestParams): SearchResult {
    const { params = new SearchParams({}) } = this;
    return this.copyWith({
      filters: this.filters.map((filter) => filter.selectFrom(requestParams)),
      params: params.copyWith({ q: requestParams.q ?? params.q }),
    });
  }

  get isCategorySelected(): boolean {
    return this.categoryFilter?.selected ?? false;
  }

  getSelectedCategoryLabel(): string | undefined {
    return this.categoryFilter?.buckets[0]?.label;
  }

  get docCountFormatted(): string {
    return groupThousands(this.docCount);
  }

  private get categoryFilter(): SearchFilter | undefined {
    return this.filters.find((filter) => filter.type === "category");
  }
}
