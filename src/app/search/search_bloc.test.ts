import { filter, firstValueFrom, startWith } from "rxjs";
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import { Category } from "@/core/data/models/category";
import { Place } from "@/core/data/models/place";
import type { RequestParams } from "@/core/data/models/request_params";
import { SearchResult } from "@/core/data/models/search_result";
import { User } from "@/core/data/models/user";
import { signInAs, startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import type { Cubit } from "@/packages/bloc/cubit";
import { personal } from "@/platform/personal";
import { SavedSearchesBloc } from "./saved_searches/saved_searches_bloc";
import { DeleteSavedSearch, RefreshSavedSearches } from "./saved_searches/saved_searches_event";
import {
  InitialSavedSearchesState,
  SavedSearchesLoaded,
} from "./saved_searches/saved_searches_state";
import { type SearchArguments, SearchBloc } from "./search_bloc";
import {
  AllSearchFiltersCleared,
  CategoryRemoved,
  CategorySelected,
  DrawerOpened,
  FilterSelected,
  LocationFilterSelected,
  MinMaxFilterMaxSelected,
  MinMaxFilterMinSelected,
  MultiFilterSelected,
  RadioSelected,
  RangeFilterUpdated,
  SavedSearchDeleted,
  SavedSearchLookedUp,
  ScrollingIndexSelected,
  type SearchEvent,
  SearchFilterUndone,
  SearchInitiated,
  SearchResultsRefreshed,
  SearchSaved,
  SearchWithSellerDisabled,
  SearchWithSellerEnabled,
  SortOptionUpdated,
} from "./search_event";
import { SearchState } from "./search_state";

const cars = new Category({ id: "110", name: "Cars" });

const pagrati = new Place({ id: "gr-pagrati" });

const marketplace = await startTestMarketplace();
const { repository } = startTestServices();
let savedSearches: SavedSearchesBloc;
let search: SearchBloc;
let messages: (string | undefined)[];
/** What the marketplace was asked for. */
let requests: RequestParams[];

beforeAll(() => {
  const { searchWithParams, getSellerAds } = repository;
  repository.searchWithParams = (params) => {
    requests.push(params);
    return searchWithParams(params);
  };
  repository.getSellerAds = (params, userId) => {
    requests.push({ ...params, seller: userId });
    return getSellerAds(params, userId);
  };
});

beforeEach(async () => {
  marketplace.world.reset();
  await repository.deleteToken();
  personal.clear();
  savedSearches = new SavedSearchesBloc();
  requests = [];
});

afterEach(() => {
  search.close();
  savedSearches.close();
});

const reached = <S>(cubit: Cubit<S>, isIt: (state: S) => boolean) =>
  firstValueFrom(cubit.stream.pipe(startWith(cubit.state), filter(isIt)));

async function open(opened?: SearchArguments): Promise<SearchState> {
  search = new SearchBloc(savedSearches, opened);
  messages = [];
  search.stream.subscribe(({ message, error }) => messages.push(message ?? error?.message));
  return reached(search, ({ isLoading }) => !isLoading);
}

let fence = 0;

/** The state once the events, and all that they set off, are over. */
async function handled(...events: SearchEvent[]): Promise<SearchState> {
  for (const event of events) search.add(event);
  search.add(new ScrollingIndexSelected(++fence));
  return reached(search, ({ scrollIndex, isSaving }) => scrollIndex === fence && !isSaving);
}

const filterOf = ({ searchResult }: SearchState, key: string) => {
  const found = searchResult.filters.find((each) => each.key === key);
  if (!found) throw new Error(`No filter ${key}`);
  return found;
};

const chips = ({ searchResult }: SearchState) =>
  searchResult.filters.flatMap((each) => each.distinctSelectedLabels);

describe("starts", () => {
  const seller = new User({ id: "1", name: "" });

  it.each<[string, SearchArguments | undefined, RequestParams]>([
    ["with everything", undefined, { q: "" }],
    ["with a keyword", { query: "bike" }, { q: "bike" }],
    ["with the parameters of a link", { query: "x", params: { q: "bike" } }, { q: "bike" }],
    ["in a category", { category: cars, query: "x" }, { category: "110" }],
    ["among a seller's listings", { seller, params: { q: "a" } }, { q: "a", seller: "1" }],
    ["in a seller's category", { seller, category: cars }, { category: "110", seller: "1" }],
  ])("%s", async (_, opened, expected) => {
    await open(opened);
    expect(requests).toEqual([expected]);
  });

  it("with a saved search, whose parameters later changes keep", async () => {
    await signInAs("maria");
    const id = await repository.saveSearch("", [], "newest");
    const opened = await open({ savedSearchId: id });
    expect(opened).toMatchObject({ savedSearchId: id, showUndo: false });
    await handled(new CategorySelected(cars));
    expect(requests).toEqual([{ sort: "newest", category: "110" }]);
  });
});

it("narrows by filters of every kind", async () => {
  let state = await open({ category: cars });
  const { docCount } = state.searchResult;
  const value = (key: string, at = 0) => filterOf(state, key).buckets[at]?.value ?? "";

  state = await handled(new RangeFilterUpdated("price", 0, 150000.5));
  expect(requests.at(-1)).toEqual({ category: "110", price_min: "0.0", price_max: "150000.5" });
  state = await handled(new RangeFilterUpdated("price", 100));
  expect(requests.at(-1)).toEqual({ category: "110", price_min: "100.0" });
  expect(chips(state)).toContainEqual(expect.stringMatching(/: %From% 100,00$/));

  state = await handled(new MinMaxFilterMinSelected("year", "2005"));
  state = await handled(new MinMaxFilterMaxSelected("year", "2020"));
  expect(chips(state)).toContainEqual(expect.stringMatching(/: 2005 - 2020$/));
  state = await handled(new MinMaxFilterMaxSelected("year", undefined));
  expect(requests.at(-1)).toEqual({ category: "110", price_min: "100.0", year_min: "2005" });

  state = await handled(new RadioSelected("delivery", value("delivery")));
  const multi = state.searchResult.filters.find(({ type }) => type === "multi");
  const { key = "", buckets = [] } = multi ?? {};
  state = await handled(new MultiFilterSelected(key, buckets[0]?.value ?? ""));
  expect(chips(state)).toContain(buckets[0]?.label);

  state = await handled(new LocationFilterSelected("distance", pagrati));
  expect(filterOf(state, "distance").place?.id).toBe("gr-pagrati");
  state = await handled(
    new RadioSelected("distance", value("distance", 4)),
    new SortOptionUpdated("price_asc"),
  );
  expect(requests.at(-1)).toMatchObject({ distance: "100", sort: "price_asc", year_min: "2005" });
  expect(state.searchResult.docCount).toBeLessThan(docCount);

  state = await handled(new FilterSelected("category", "110")); // chosen already: one step up
  expect(requests.at(-1)).toMatchObject({ category: "100", price_min: "100.0" });
  const asked = requests.length;
  await handled(new FilterSelected("category", "nothing"));
  expect(requests).toHaveLength(asked);
  await handled(new CategoryRemoved());
  expect(requests.at(-1)).not.toHaveProperty("category");
});

it("adds up quick taps", async () => {
  const state = await open({ category: cars });
  const { key, buckets } = filterOf(state, "condition");
  const [one, two] = buckets.map(({ value }) => value) as [string, string];
  await handled(
    new RangeFilterUpdated("price", 100),
    new MultiFilterSelected(key, one),
    new MultiFilterSelected(key, two),
  );
  expect(requests.at(-1)).toEqual({
    category: "110",
    price_min: "100.0",
    condition: `${one},${two}`,
  });
});

it("reads what it can of a filter's link", () => {
  const buckets = [
    { id: "1", selected: false, url: "/search?category=110&sort&q=%E0%A4%A&price_min=5" },
  ];
  const searchResult = SearchResult.fromJson({
    items: [],
    filters: [{ key: "category", selected: false, buckets }],
    paginator: { current_page: 1 },
  });
  const state = new SearchState().copyWith({ searchResult });
  expect(new FilterSelected("category", "1").from(state)).toEqual({
    category: "110",
    price_min: "5",
  });
});

it("draws every tap on a filter at once, while the results of the first are on their way", async () => {
  const { docCount } = (await open({ category: cars })).searchResult;
  const firstOf = (key: string) => filterOf(search.state, key).buckets[0]?.value as string;
  const condition = firstOf("condition");
  const year = filterOf(search.state, "year").minBuckets[0]?.value;
  const drawn = () =>
    search.state.filters.flatMap(({ distinctSelectedLabels, place }) => [
      ...distinctSelectedLabels,
      ...(place ? [place.id] : []),
    ]);
  const [category] = drawn();
  const choices = [
    [new MultiFilterSelected("condition", condition), 1],
    [new RadioSelected("delivery", firstOf("delivery")), 2],
    [new MinMaxFilterMinSelected("year", year), 3],
    [new RangeFilterUpdated("price", 100), 4],
    [new LocationFilterSelected("distance", pagrati), 5],
    [new LocationFilterSelected("distance", undefined), 4],
    [new RangeFilterUpdated("price"), 3],
    [new MultiFilterSelected("condition", condition), 2],
    [new MinMaxFilterMinSelected("year", undefined), 1],
    [new RadioSelected("delivery", firstOf("delivery")), 0],
  ] as const;
  for (const [tap, count] of choices) {
    search.add(tap);
    expect(drawn()).toHaveLength(1 + count);
  }
  const settled = await handled();
  expect(requests).toHaveLength(1 + choices.length);
  expect(settled.searchResult.docCount).toBe(docCount);
  expect(settled.filters).toBe(settled.searchResult.filters);
  expect(drawn()).toEqual([category]);
});

it("shows a new choice at once", async () => {
  await open({ category: cars });
  const delivery = filterOf(search.state, "delivery").buckets[0];
  search.add(new RadioSelected("delivery", delivery?.value ?? ""));
  const loading = await reached(search, ({ isLoading }) => isLoading);
  expect(filterOf(loading, "delivery").getSelectedLabel()).toBe(delivery?.label);
  expect(loading.searchResult.requestParams).toEqual({ category: "110" });
  expect(loading.savedSearchId).toBeUndefined();

  await handled();
  for (const tap of [
    new RangeFilterUpdated("price", 100),
    new LocationFilterSelected("distance", pagrati),
  ]) {
    search.add(tap);
    const { searchResult } = await reached(search, ({ isLoading }) => isLoading);
    expect(searchResult.filters).toEqual(tap.drawAmong(searchResult.filters));
    await handled();
  }
});

it("searches for the same keyword again only after something else has happened", async () => {
  await open({ query: "bike" });
  search.add(new SearchInitiated("bike"));
  await handled();
  expect(requests).toHaveLength(1);
  await handled(new SearchInitiated("bike"));
  expect(requests).toHaveLength(2);
});

it("goes back to where the drawer was opened, without a request", async () => {
  const before = await open({ query: "a" });
  const cheap = await handled(new DrawerOpened(), new RangeFilterUpdated("price", 100));
  expect(cheap).toMatchObject({ showUndo: true, isDrawerOpen: true });
  const undone = await handled(new SearchFilterUndone());
  expect(undone.searchResult).toBe(before.searchResult);
  expect(undone).toMatchObject({ showUndo: false, isDrawerOpen: true });
  expect(requests).toHaveLength(2);

  await handled(new SortOptionUpdated("newest"), new RangeFilterUpdated("price", 200));
  const cleared = await handled(new AllSearchFiltersCleared());
  expect(requests.at(-1)).toEqual({ q: "a", sort: "newest" });
  expect(chips(cleared)).toEqual([]);
  expect(chips(await handled(new SearchFilterUndone()))).toHaveLength(1);
});

it("goes back to the hearts as they are by now", async () => {
  const { searchResult } = await open({ query: "a" });
  await handled(new DrawerOpened());
  const listingId = searchResult.items[1]?.id ?? "";
  repository.favoriteListingUpdates.publish({ listingId, isFavorite: true });
  const undone = await handled(new RangeFilterUpdated("price", 100), new SearchFilterUndone());
  expect(undone.searchResult.items.findIndex(({ isFavorite }) => isFavorite)).toBe(1);
});

it("begins the list of results anew for each result that came, and for nothing else", async () => {
  const first = await open({ query: "a" });
  const drawer = await handled(new DrawerOpened());
  expect(drawer.searchParamsKey).toBe(first.searchParamsKey);
  const refreshed = await handled(new SearchResultsRefreshed(() => {}));
  expect(refreshed.searchParamsKey).not.toBe(first.searchParamsKey);
});

it("takes the same search to everybody's listings and back", async () => {
  const [listing] = (await repository.searchWithParams({})).items;
  const id = listing?.seller?.id as string;
  await open({ seller: new User({ id, name: "" }), params: { price_min: "1.0" } });
  search.add(new SearchWithSellerDisabled());
  search.add(new SearchWithSellerEnabled());
  expect(search.state.isSellerChosen).toBe(true); // at once, while the results of the first tap are on their way
  await handled(new SearchWithSellerDisabled());
  expect(requests.at(-1)).toEqual({ price_min: "1.0" });
  await handled(new SearchWithSellerEnabled());
  expect(requests.at(-1)).toEqual({ price_min: "1.0", seller: id });
});

it("remembers keywords that found something", async () => {
  await open({ query: "bike" });
  await handled(new SearchInitiated("no such thing"), new SearchInitiated(" "));
  search.close();
  await open({ seller: new User({ id: "1", name: "" }), params: { q: "car" } });
  const remembered = await repository.getLastQueries();
  expect(remembered.flatMap(Object.keys)).toEqual(["bike"]);
});

describe("a saved search", () => {
  beforeEach(() => signInAs("maria"));

  it("is saved once, whatever becomes of the answer", async () => {
    const count = () => marketplace.world.savedSearches.size;
    const before = count();
    const path = "/me/searches";
    await open({ query: "bicycle" });
    marketplace.world.fail({ path, method: "POST", answer: "half" });
    const { savedSearchId = "" } = await handled(new SearchSaved());
    expect(marketplace.world.savedSearches.has(savedSearchId)).toBe(true);
    await handled(new SavedSearchDeleted());

    marketplace.world.fail({ path, method: "POST", answer: "drop" });
    const { keyword, searchResult } = await handled(new SearchSaved());
    expect(search.state.savedSearchId).toBeUndefined();
    await repository.saveSearch(keyword, searchResult.filters, searchResult.params?.sort);
    expect((await handled(new SearchSaved())).savedSearchId).toBeDefined();
    expect(count()).toBe(before + 1);
  });

  it("is saved once and told of once, and forgotten again", async () => {
    await open({ query: "bike" });
    const saved = await handled(new SearchSaved(), new SearchSaved());
    expect((await repository.getSavedSearches()).searches[0]?.id).toBe(saved.savedSearchId);
    expect(await handled(new SearchResultsRefreshed())).toMatchObject({
      savedSearchId: saved.savedSearchId,
    });
    expect((await handled(new SavedSearchDeleted())).savedSearchId).toBeUndefined();
    expect(messages.filter(Boolean)).toEqual(["search_saved", "saved_search_deleted"]);
  });

  it("is saved with what was chosen just before, once the results for that are there", async () => {
    await open({ category: cars });
    const count = () => marketplace.world.savedSearches.size;
    const before = count();
    const taps = ["condition", "delivery"].map(
      (key) => new RadioSelected(key, filterOf(search.state, key).buckets[0]?.value as string),
    );
    const { savedSearchId } = await handled(...taps, new SearchSaved(), new SearchSaved());
    expect(savedSearchId).toBeDefined();
    expect(await handled(new SearchResultsRefreshed())).toMatchObject({ savedSearchId });
    expect(count()).toBe(before + 1);

    marketplace.world.fail({ path: "/items", status: 422 });
    await handled(new RangeFilterUpdated("price", 100), new SearchSaved());
    expect(count()).toBe(before + 1);
  });

  it("holds up no other search, which isn't taken for the saved one", async () => {
    await open({ query: "bike" });
    const isFound = ({ isLoading, keyword }: SearchState) => !isLoading && keyword === "table";
    const save = repository.saveSearch;
    vi.spyOn(repository, "saveSearch").mockImplementationOnce(async (...details) => {
      await reached(search, isFound);
      return save(...details);
    });
    search.add(new SearchSaved());
    search.add(new SearchInitiated("table"));
    expect((await reached(search, isFound)).isSaving).toBe(true);
    const saved = await reached(search, ({ isSaving }) => !isSaving);
    expect(saved).toMatchObject({ message: "search_saved", savedSearchId: undefined });
  });

  const loadList = async () => {
    savedSearches.add(new RefreshSavedSearches());
    const isLoaded = (state: unknown) => state instanceof SavedSearchesLoaded;
    return (await reached(savedSearches, isLoaded)) as SavedSearchesLoaded;
  };

  it("leaves the list of them when it is forgotten, but doesn't have one loaded", async () => {
    await open({ query: "bike" });
    await handled(new SearchSaved());
    await handled(new SavedSearchDeleted());
    expect(savedSearches.state).toBeInstanceOf(InitialSavedSearchesState);
    const { savedSearchId } = await handled(new SearchSaved());
    expect((await loadList()).searchedItems[0]?.id).toBe(savedSearchId);
    await handled(new SavedSearchDeleted());
    expect(savedSearches.state).toMatchObject({ deletedId: savedSearchId, message: undefined });
    const { searchedItems } = savedSearches.state as SavedSearchesLoaded;
    expect(searchedItems[0]?.id).not.toBe(savedSearchId);
  });

  it("is recognised by who signs in, whose results stay", async () => {
    await open({ query: "bike" });
    const { savedSearchId } = await handled(new SearchSaved());
    const token = await repository.getToken();
    await repository.deleteToken();
    const { searchResult } = await handled(new SearchResultsRefreshed());
    await repository.persistToken(token);
    search.add(new SavedSearchLookedUp());
    const recognised = await reached(search, (state) => state.savedSearchId === savedSearchId);
    expect(recognised.searchResult).toBe(searchResult);
  });

  it("is looked up beside whatever is tapped meanwhile", async () => {
    await open({ query: "bike" });
    vi.spyOn(repository, "searchWithParams").mockReturnValueOnce(new Promise(() => {}));
    await handled(new SavedSearchLookedUp(), new RangeFilterUpdated("price", 100));
    expect(requests.at(-1)).toEqual({ q: "bike", price_min: "100.0" });
  });

  it("may be deleted elsewhere", async () => {
    await open({ query: "bike" });
    const { savedSearchId = "" } = await handled(new SearchSaved());
    const loaded = await loadList();
    const another = loaded.searchedItems.find(({ id }) => id !== savedSearchId)?.id as string;
    for (const [deleted, left] of [
      [another, savedSearchId],
      [savedSearchId, undefined],
    ] as const) {
      savedSearches.add(new DeleteSavedSearch(deleted));
      await reached(savedSearches, (state) => "deletedId" in state && state.deletedId === deleted);
      expect((await handled()).savedSearchId).toBe(left);
    }
  });
});

it.each([
  ["somebody else's saved search", { savedSearchId: "nobody's" }],
  ["the listings of a seller who doesn't exist", { seller: new User({ id: "nobody", name: "" }) }],
])("doesn't open %s", async (_, opened) => {
  expect(await open(opened)).toMatchObject({ isInaccessible: true });
});

describe("after a failure", () => {
  it("of the first search, a retry repeats it", async () => {
    marketplace.world.fail({ path: "/items", status: 422 });
    const failed = await open({ category: cars });
    expect(failed).toMatchObject({ hasLoadFailed: true, isLoading: false });
    const loaded = await handled(new SearchResultsRefreshed());
    expect(loaded).toMatchObject({ hasLoadFailed: false, error: undefined });
    expect(requests).toEqual([{ category: "110" }, { category: "110" }]);
  });

  it("of a later one, a retry returns to the last that succeeded", async () => {
    await open({ query: "a" });
    marketplace.world.fail({ path: "/items", answer: "nonsense" });
    expect(await handled(new SortOptionUpdated("newest"))).toMatchObject({ hasLoadFailed: true });
    await handled(new SearchResultsRefreshed());
    expect(requests.at(-1)).toEqual({ q: "a" });
  });

  it("of saving or refreshing, the results stay", async () => {
    await signInAs("maria");
    await open({ query: "bike" });
    const { savedSearchId, searchResult } = await handled(new SearchSaved());
    const complete = vi.fn();
    marketplace.world.fail({ path: "/items", status: 422 });
    marketplace.world.fail({
      path: `/me/searches/${savedSearchId}`,
      status: 422,
      message: "Not now",
    });
    const state = await handled(new SearchResultsRefreshed(complete), new SavedSearchDeleted());
    expect(complete).toHaveBeenCalledOnce();
    expect(state).toMatchObject({ searchResult, savedSearchId, hasLoadFailed: false });
    expect(messages).toContain("Not now");
  });
});
