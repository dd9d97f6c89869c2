import { beforeEach, expect, it } from "vitest";
import { SavedSearch } from "@/core/data/models/saved_search";
import { InternetConnectionFailure } from "@/packages/zarnel_api/api_exception";
import { SavedSearchesBloc } from "./saved_searches_bloc";
import {
  DeleteSavedSearch,
  GetSavedSearches,
  RefreshSavedSearches,
  RenameSavedSearch,
} from "./saved_searches_event";
import { SavedSearchesLoaded, type SavedSearchesState } from "./saved_searches_state";

/** The server has five searches on three pages. While it is held, answers are put together but not sent. */
class Server {
  names = ["a", "b", "c", "d", "e"];
  isOffline = false;
  requests = 0;
  private held: (() => void)[] | undefined;

  hold(): void {
    this.held = [];
  }

  /** Sends the answers, the newest first when asked so. */
  async release(newestFirst = false): Promise<void> {
    const waiting = this.held ?? [];
    this.held = undefined;
    for (const send of newestFirst ? waiting.reverse() : waiting) {
      send();
      await settle();
    }
  }

  getSavedSearches = ({ page = 0 } = {}) =>
    this.answer(() => {
      const searches = this.names.slice(page * 2, page * 2 + 2).map((name) => ({ id: name, name }));
      const next_page_url = page < 2 ? "more" : null;
      return SavedSearch.fromJson({
        doc_count: this.names.length,
        searches,
        paginator: { current_page: page, next_page_url },
      });
    });

  renameSavedSearch = () => this.answer(() => {});

  deleteSavedSearch = (id: string) =>
    this.answer(() => {
      this.names = this.names.filter((name) => name !== id);
    });

  private async answer<T>(put: () => T): Promise<T> {
    this.requests++;
    if (this.isOffline) throw new InternetConnectionFailure({ request: {} as never });
    const answer = put();
    if (this.held) await new Promise<void>((send) => this.held?.push(send));
    return answer;
  }
}

const settle = () => new Promise((resolve) => setTimeout(resolve));

const shown = (state: SavedSearchesState) =>
  state instanceof SavedSearchesLoaded
    ? `${state.searchedItems.map(({ name }) => name).join("")}/${state.count}`
    : state.constructor.name;

let server: Server;
let bloc: SavedSearchesBloc;
let outcomes: string[];

beforeEach(async () => {
  server = new Server();
  bloc = new SavedSearchesBloc(server);
  outcomes = [];
  bloc.stream.subscribe((state) => {
    if (!(state instanceof SavedSearchesLoaded)) return;
    const outcome = state.error?.message ?? state.message;
    if (outcome) outcomes.push(outcome);
  });
  bloc.add(new GetSavedSearches());
  await settle();
});

it("loads page after page until the last", async () => {
  expect(shown(bloc.state)).toBe("ab/5");
  for (const expected of ["abcd/5", "abcde/5", "abcde/5"]) {
    bloc.add(new GetSavedSearches());
    await settle();
    expect(shown(bloc.state)).toBe(expected);
  }
  expect(server.requests).toBe(3);
});

it("renames and deletes, and tells of each outcome once", async () => {
  bloc.add(new RenameSavedSearch("b", "B"));
  await settle();
  expect(shown(bloc.state)).toBe("aB/5");
  bloc.add(new DeleteSavedSearch("a"));
  await settle();
  expect(shown(bloc.state)).toBe("B/4");
  expect(bloc.state).toMatchObject({ deletedId: "a" });
  bloc.add(new RenameSavedSearch("b", ""));
  await settle();
  expect(bloc.state).toMatchObject({ deletedId: undefined });
  expect(outcomes).toEqual([
    "saved_search_renamed",
    "saved_search_deleted",
    "saved_search_renamed",
  ]);
});

it("keeps the list when a request fails, and starts from nothing when the first page does", async () => {
  server.isOffline = true;
  for (const event of [
    new DeleteSavedSearch("a"),
    new RenameSavedSearch("a", "A"),
    new GetSavedSearches(),
  ]) {
    bloc.add(event);
    await settle();
    expect(shown(bloc.state)).toBe("ab/5");
    expect(outcomes.pop()).toBe("no_network_error");
    // Only a page can be asked for again at the end of the list.
    expect(bloc.state).toMatchObject({ hasPageFailed: event instanceof GetSavedSearches });
  }
  bloc.add(new RefreshSavedSearches());
  await settle();
  expect(shown(bloc.state)).toBe("/0");
  expect(outcomes).toEqual(["no_network_error"]);
});

it.each<[string, () => void, string]>([
  ["a next page", () => bloc.add(new GetSavedSearches()), "bc/4"],
  ["a refresh", () => bloc.add(new RefreshSavedSearches()), "bc/4"],
  ["another delete", () => bloc.add(new DeleteSavedSearch("b")), "/3"],
])("a deleted search doesn't come back with %s", async (_, meanwhile, expected) => {
  for (const newestFirst of [false, true]) {
    server.names = ["a", "b", "c", "d", "e"];
    bloc = new SavedSearchesBloc(server);
    bloc.add(new GetSavedSearches());
    await settle();
    server.hold();
    bloc.add(new DeleteSavedSearch("a"));
    meanwhile();
    await server.release(newestFirst);
    await settle();
    expect(shown(bloc.state)).toContain(expected);
  }
});

it("drops a next page of a list that was loaded anew", async () => {
  server.hold();
  bloc.add(new GetSavedSearches());
  bloc.add(new RefreshSavedSearches());
  await server.release(true);
  expect(shown(bloc.state)).toBe("ab/5");
});
