import { RequestBloc } from "@/core/containers/request_bloc";
import { SearchSuggestion } from "@/core/data/models/search_suggestion";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import type { Emit } from "@/packages/bloc/bloc";
import { debounce, sequential } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class AutocompleteSearchEvent {}

/** The page was opened, perhaps with a term. */
export class LoadSuggestionsWithSearchTermRequested extends AutocompleteSearchEvent {
  constructor(readonly searchTerm?: string) {
    super();
  }
}

export class SearchTermUpdated extends AutocompleteSearchEvent {
  constructor(readonly searchTerm: string) {
    super();
  }
}

type Suggestions = readonly SearchSuggestion[];

export class AutocompleteSearchState extends Value {
  /** Those of the server come first, then the latest searches. */
  readonly searchSuggestions?: Suggestions;
  readonly previousSearches?: Suggestions;
  /** The error is never shown, since the page works without suggestions. */
  readonly error?: ApiResponseException;

  constructor(
    /** The term that the suggestions belong to. */
    readonly searchQuery = "",
  ) {
    super();
  }
}

type Searches = Pick<Repository, "searchAutocomplete" | "getLastQueries">;

export class AutocompleteSearchBloc extends RequestBloc<
  AutocompleteSearchEvent,
  AutocompleteSearchState
> {
  constructor(
    private readonly category?: string,
    searchTerm?: string,
    private readonly repository: Searches = locate("repository"),
  ) {
    super(new AutocompleteSearchState(searchTerm));
    this.on(
      LoadSuggestionsWithSearchTermRequested,
      (event, emit) => this.start(event.searchTerm ?? "", emit),
      sequential,
    );
    this.on(
      SearchTermUpdated,
      ({ searchTerm: term }, emit) => this.load(term, emit, term === "" ? 3 : undefined),
      debounce(200),
    );
    this.add(new LoadSuggestionsWithSearchTermRequested(searchTerm));
  }

  /** Without a term the latest searches do, if there are any. */
  private async start(term: string, emit: Emit<AutocompleteSearchState>): Promise<void> {
    const previousSearches = await this.getPreviousSearches();
    if (term === "" && previousSearches.length > 0) {
      emit(this.state.copyWith({ searchSuggestions: previousSearches, previousSearches }));
      return;
    }
    // The answer for what was typed meanwhile may have come first.
    await this.load(term, (found) => {
      if (this.state.searchQuery === term) emit(found);
    });
  }

  private async load(
    searchQuery: string,
    emit: Emit<AutocompleteSearchState>,
    limit?: number,
  ): Promise<void> {
    const previousSearches = await this.getPreviousSearches();
    await this.asks(emit, () => this.repository.searchAutocomplete(this.category, searchQuery), {
      done: (found) =>
        this.state.copyWith({
          searchSuggestions: [...found.slice(0, limit), ...previousSearches],
          previousSearches,
          searchQuery,
          error: undefined,
        }),
      failed: (error) => {
        const { searchSuggestions = previousSearches } = this.state;
        return this.state.copyWith({ searchSuggestions, previousSearches, error });
      },
    });
  }

  private async getPreviousSearches(): Promise<Suggestions> {
    if (this.state.previousSearches) return this.state.previousSearches;
    const queries = await this.repository.getLastQueries();
    return queries.slice(0, 3).flatMap(Object.keys).map(SearchSuggestion.fromHistory);
  }
}
