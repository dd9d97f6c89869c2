import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { SearchSuggestion } from "@/core/data/models/search_suggestion";
import { InternetConnectionFailure } from "@/packages/zarnel_api/api_exception";
import { AutocompleteSearchBloc, SearchTermUpdated } from "./autocomplete_search_bloc";
import { marked } from "./marked";

/** The server proposes the term with 1 to 5 behind it. */
class Server {
  queries: string[] = [];
  asked: string[] = [];
  delay = 0;
  isOffline = false;

  getLastQueries = async () => this.queries.map((query) => ({ [query]: null }));

  searchAutocomplete = async (_category: string | undefined, term: string) => {
    this.asked.push(term);
    await new Promise((answer) => setTimeout(answer, this.delay));
    if (this.isOffline) throw new InternetConnectionFailure({ request: {} as never });
    return [1, 2, 3, 4, 5].map((n) => new SearchSuggestion({ value: term + n, label: term + n }));
  };
}

let server: Server;
let bloc: AutocompleteSearchBloc;

beforeEach(() => {
  vi.useFakeTimers();
  server = new Server();
});

afterEach(() => bloc.close());

async function open(term?: string, queries: string[] = []) {
  server.queries = queries;
  bloc = new AutocompleteSearchBloc(undefined, term, server);
  await vi.advanceTimersByTimeAsync(1);
}

async function type(term: string, pause = 300) {
  bloc.add(new SearchTermUpdated(term));
  await vi.advanceTimersByTimeAsync(pause);
}

const rows = () => bloc.state.searchSuggestions?.map(({ value }) => value).join(" ");

it.each([
  [undefined, ["d", "c", "b", "a"], "d c b"],
  [undefined, [], "1 2 3 4 5"],
  ["x", ["a"], "x1 x2 x3 x4 x5 a"],
])("opens with %j after searches for %j", async (term, queries, expected) => {
  await open(term, queries);
  expect(rows()).toBe(expected);
});

it("follows what is typed, with the latest searches behind", async () => {
  await open(undefined, ["old"]);
  await type("a", 100);
  await type("ab");
  expect(rows()).toBe("ab1 ab2 ab3 ab4 ab5 old");
  expect(bloc.state.searchQuery).toBe("ab");
  await type("");
  expect(rows()).toBe("1 2 3 old");
  expect(server.asked).toEqual(["ab", ""]);
});

it("never shows an answer that came too late", async () => {
  server.delay = 1000;
  await open("a");
  server.delay = 10;
  await type("b");
  await vi.advanceTimersByTimeAsync(1000);
  expect(rows()).toMatch(/^b1/);
});

it("keeps its rows without a connection", async () => {
  server.isOffline = true;
  await open("a", ["old"]);
  expect(rows()).toBe("old");
  server.isOffline = false;
  await type("b");
  server.isOffline = true;
  await type("bc");
  expect(rows()).toMatch(/^b1/);
});

it.each([
  ["Red Bike, red", "red", "[Red] Bike, [red]"],
  ["Ποδήλατο", "ποδ", "[Ποδ]ήλατο"],
  ["Δερμάτινη τσάντα", "ΤΣΑΝΤΑ", "Δερμάτινη [τσάντα]"],
  ["aaa", "aa", "[aa]a"],
  ["bike", "", "bike"],
  ["İstanbul bike", "bike", "İstanbul [bike]"],
  ["한국 bike", "bike", "한국 bike"],
])("marks in %j every %j", (text, term, expected) => {
  const pieces = marked(text, term).map((piece) =>
    piece.isMatch ? `[${piece.text}]` : piece.text,
  );
  expect(pieces.join("")).toBe(expected);
});
