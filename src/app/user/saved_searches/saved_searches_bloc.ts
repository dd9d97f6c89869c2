import type { SavedSearch, SearchItem } from "@/core/data/models/saved_search";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { droppable, sequential } from "@/packages/bloc/transformers";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import {
  DeleteSavedSearch,
  GetSavedSearches,
  RefreshSavedSearches,
  RenameSavedSearch,
  type SavedSearchesEvent,
} from "./saved_searches_event";
import {
  InitialSavedSearchesState,
  SavedSearchesLoaded,
  SavedSearchesLoading,
  type SavedSearchesState,
} from "./saved_searches_state";

type SavedSearches = Pick<
  Repository,
  "getSavedSearches" | "renameSavedSearch" | "deleteSavedSearch"
>;

/**
 * The searches that the signed-in person keeps. Events of different kinds run side by side, so every
 * answer is applied to the list as it is when the answer comes.
 */
export class SavedSearchesBloc extends Bloc<SavedSearchesEvent, SavedSearchesState> {
  /** The newest load of the first page; answers that belong to an older list are dropped. */
  private firstPage: Promise<void> = Promise.resolve();
  private readonly deleted = new Set<string>();

  constructor(private readonly repository: SavedSearches = locate("repository")) {
    super(new InitialSavedSearchesState());
    this.on(GetSavedSearches, (_, emit) => this.loadMore(emit), droppable);
    this.on(RefreshSavedSearches, (_, emit) => this.refresh(emit), sequential);
    this.on(RenameSavedSearch, (event, emit) => this.rename(event, emit), sequential);
    this.on(DeleteSavedSearch, (event, emit) => this.delete(event, emit), sequential);
  }

  private refresh(emit: Emit<SavedSearchesState>): Promise<void> {
    emit(new SavedSearchesLoading());
    const load = this.loadFirstPage((state) => {
      if (this.firstPage === load) emit(state);
    });
    this.firstPage = load;
    return load;
  }

  private async loadFirstPage(emit: Emit<SavedSearchesState>): Promise<void> {
    try {
      emit(this.loaded([], await this.repository.getSavedSearches()));
    } catch (error) {
      emit(new SavedSearchesLoaded([], 0, 1, false, { error: this.reported(error) }));
    }
  }

  private async loadMore(emit: Emit<SavedSearchesState>): Promise<void> {
    const { state, firstPage } = this;
    if (state instanceof InitialSavedSearchesState) return this.refresh(emit);
    if (!(state instanceof SavedSearchesLoaded) || state.hasReachedMax) return;
    const apply = (change: (current: SavedSearchesLoaded) => SavedSearchesLoaded) => {
      if (this.firstPage === firstPage) emit(change(this.state as SavedSearchesLoaded));
    };
    try {
      const next = await this.repository.getSavedSearches({ page: state.page + 1 });
      apply(({ searchedItems }) => this.loaded(searchedItems, next));
    } catch (error) {
      const reported = this.reported(error);
      apply((current) => current.after({ error: reported }));
    }
  }

  private rename({ id, name }: RenameSavedSearch, emit: Emit<SavedSearchesState>) {
    return this.change(
      emit,
      () => this.repository.renameSavedSearch(id, name),
      (current) => {
        const renamed = (item: SearchItem) => (item.id === id ? item.copyWith({ name }) : item);
        return current.after(
          { message: "saved_search_renamed" },
          current.searchedItems.map(renamed),
        );
      },
    );
  }

  private delete({ id }: DeleteSavedSearch, emit: Emit<SavedSearchesState>) {
    return this.change(
      emit,
      async () => {
        await this.repository.deleteSavedSearch(id);
        this.deleted.add(id);
      },
      (current) => {
        const left = current.searchedItems.filter((item) => item.id !== id);
        const gone = current.searchedItems.length - left.length;
        const outcome = { message: "saved_search_deleted", deletedId: id };
        return current.after(outcome, left, current.count - gone);
      },
    );
  }

  private async change(
    emit: Emit<SavedSearchesState>,
    request: () => Promise<void>,
    changed: (current: SavedSearchesLoaded) => SavedSearchesLoaded,
  ): Promise<void> {
    if (!(this.state instanceof SavedSearchesLoaded)) return;
    let change = changed;
    try {
      await request();
    } catch (error) {
      const reported = this.reported(error);
      change = (current) => current.after({ error: reported });
    }
    await this.firstPage; // a list that is being loaded anew gets the change too
    if (this.state instanceof SavedSearchesLoaded) emit(change(this.state));
  }

  /** The server may have put a page together before it deleted a search. */
  private loaded(before: readonly SearchItem[], page: SavedSearch): SavedSearchesLoaded {
    const { searches, docCount = searches.length, paginator } = page;
    const added = searches.filter(({ id }) => id === undefined || !this.deleted.has(id));
    return new SavedSearchesLoaded(
      [...before, ...added],
      docCount - (searches.length - added.length),
      paginator.currentPage,
      !paginator.hasNextPage,
    );
  }

  private reported(error: unknown): ApiResponseException {
    reportFailure(this, error);
    return error;
  }
}
