import { RequestBloc } from "@/core/containers/request_bloc";
import type { Category } from "@/core/data/models/category";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { debounce } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";

export class SearchWithQuery {
  constructor(readonly query: string) {}
}

export abstract class SearchCategoriesState extends Value {}
export class InitialSearchCategoriesState extends SearchCategoriesState {}
export class CategoriesSearchLoading extends SearchCategoriesState {}
export class CategoriesFiltered extends SearchCategoriesState {
  constructor(readonly categories: readonly Category[]) {
    super();
  }
}

/** They go with what is typed. */
export class SearchCategoriesBloc extends RequestBloc<SearchWithQuery, SearchCategoriesState> {
  constructor(repository: Pick<Repository, "getCategorySuggestionsText"> = locate("repository")) {
    super(new InitialSearchCategoriesState());
    this.on(
      SearchWithQuery,
      ({ query }, emit) => {
        const text = query.trim();
        if (!text) return emit(new InitialSearchCategoriesState());
        return this.asks(emit, () => repository.getCategorySuggestionsText(text), {
          during: () => new CategoriesSearchLoading(),
          done: (categories) => new CategoriesFiltered(categories),
          failed: () => new InitialSearchCategoriesState(),
        });
      },
      debounce(100),
    );
  }
}
