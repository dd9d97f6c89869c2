import { type PagedList, Paging } from "@/core/containers/paging";
import type { SavedSearch } from "@/core/data/models/saved_search";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Bloc } from "@/packages/bloc/bloc";
import { concurrent, sequential } from "@/packages/bloc/transformers";
import { asResponseException } from "@/packages/zarnel_api/api_exception";
import {
  DeleteSavedSearch,
  GetSavedSearches,
  RefreshSavedSearches,
  RenameSavedSearch,
  type SavedSearchesEvent,
  SavedSearchGone,
} from "./saved_searches_event";
import {
  InitialSavedSearchesState,
  type Outcome,
  SavedSearchesLoaded,
  SavedSearchesLoading,
  type SavedSearchesState,
} from "./saved_searches_state";

type SavedSearches = Pick<
  Repository,
  "getSavedSearches" | "renameSavedSearch" | "deleteSavedSearch"
>;

const asPage = ({ searches, docCount = searches.length, paginator }: SavedSearch) => ({
  items: searches,
  docCount,
  paginator,
});

type SearchesPage = ReturnType<typeof asPage>;

export class SavedSearchesBloc extends Bloc<SavedSearchesEvent, SavedSearchesState> {
  private readonly pages: Paging<SearchesPage>;
  /** Each outcome is told by a state of its own, as soon as there is a list. */
  private untold: Outcome[] = [];

  constructor(repository: SavedSearches = locate("repository")) {
    // The next page waits for a search that is being deleted: its number depends on that.
    super(new InitialSavedSearchesState(), sequential);
    this.pages = new Paging(
      this,
      async (page) => asPage(await repository.getSavedSearches({ page })),
      (list) => this.show(list),
    );
    this.on(GetSavedSearches, () => void this.pages.next());
    this.on(RefreshSavedSearches, () => void this.pages.refresh(), concurrent);
    this.on(RenameSavedSearch, ({ id, name }) =>
      this.change(async () => {
        await repository.renameSavedSearch(id, name);
        this.untold.push({ message: "saved_search_renamed" });
        this.pages.update(id, (item) => item.copyWith({ name }));
      }),
    );
    this.on(DeleteSavedSearch, ({ id }) =>
      this.change(async () => {
        await repository.deleteSavedSearch(id);
        this.untold.push({ message: "saved_search_deleted", deletedId: id });
        this.pages.remove(id);
      }),
    );
    this.on(SavedSearchGone, ({ id }) => {
      // A list that nobody has looked at yet isn't asked for because of this.
      if (this.pages.list.items.length === 0) return;
      this.untold.push({ deletedId: id });
      this.pages.remove(id);
    });
  }

  private async change(steps: () => Promise<void>): Promise<void> {
    if (!(this.state instanceof SavedSearchesLoaded)) return;
    try {
      await steps();
    } catch (error) {
      this.reportError(error);
      this.untold.push({ error: asResponseException(error) });
      this.show(this.pages.list);
    }
  }

  private show(list: PagedList<SearchesPage>): void {
    if (list.isLoadingFirst) {
      this.emit(new SavedSearchesLoading());
      return;
    }
    const outcomes = this.untold.length > 0 ? this.untold : [{ error: list.error }];
    this.untold = [];
    for (const outcome of outcomes) this.emit(stateOf(list, outcome));
  }
}

function stateOf(
  { items, lastPage, removed, hasReachedMax, hasFirstFailed, error }: PagedList<SearchesPage>,
  outcome: Outcome,
): SavedSearchesLoaded {
  const told = { ...outcome, hasPageFailed: error !== undefined };
  if (!lastPage || hasFirstFailed) return new SavedSearchesLoaded([], 0, 1, false).copyWith(told);
  const { docCount, paginator } = lastPage;
  const count = docCount - removed.size;
  return new SavedSearchesLoaded(items, count, paginator.currentPage, hasReachedMax).copyWith(told);
}
