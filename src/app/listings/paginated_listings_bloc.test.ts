/*
 * Runs the endless list of listings against a feed in memory and checks what it holds after
 * loading, failing, refreshing and changing hearts. Addresses are plain strings such as p1, which
 * the feed turns into pages. Time is faked, so a test moves on through `settle`; a held request
 * outlasts that until `release`. `feed` is shared by the tests and made anew before each one.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { ChangeStream } from "@/core/data/change_stream";
import { SearchResult } from "@/core/data/models/search_result";
import type { FavoriteListingUpdate } from "@/core/data/repository/changes";
import { InternetConnectionFailure } from "@/packages/zarnel_api/api_exception";
import {
  Fetch,
  PaginatedListingsBloc,
  PaginatedListingsError,
  type PaginatedListingsLoaded,
  type PaginatedListingsState,
  PaginatedListingsUnitialized,
  ReFetch,
} from "./paginated_listings_bloc";
import { PairListings } from "./pair_listings";

/** A feed of three pages with two listings each; a request waits until the test lets it pass. */
class Feed {
  readonly favoriteListingUpdates = new ChangeStream<FavoriteListingUpdate>();
  readonly requests: string[] = [];
  failures = 0;
  private letPass: (() => void)[] = [];
  isHeld = false;

  getPaginatedListings = async (url: string): Promise<SearchResult> => {
    // Noted before the request waits or fails, so failed attempts are listed too.
    this.requests.push(url);
    if (this.isHeld) await new Promise<void>((pass) => this.letPass.push(pass));
    // Looked at after the wait, so a failure set while a request is held still hits it.
    if (this.failures > 0) {
      this.failures--;
      throw new InternetConnectionFailure({ request: {} as never });
    }
    return page(Number(url.slice(1)));
  };

  release(): void {
    this.isHeld = false;
    // `splice` empties the list as it hands it over, so no request is let pass twice.
    for (const pass of this.letPass.splice(0)) pass();
  }
}

/**
 * Page 2 has 2a and 2b and points to p3; page 3 has no next address, which ends the list.
 */
function page(number: number, last = 3): SearchResult {
  const items = number > last ? [] : [`${number}a`, `${number}b`].map(listing);
  const nextPageUrl = number < last ? `p${number + 1}` : null;
  return SearchResult.fromJson({
    items,
    paginator: { current_page: number, next_page_url: nextPageUrl },
  });
}

const listing = (id: string) => ({
  id,
  title: id,
  image: "",
  price_details: { type: { name: "fixed", label: "" } },
});

let feed: Feed;
beforeEach(() => {
  vi.useFakeTimers();
  feed = new Feed();
});

/** Lets the running request end and the throttle's pause pass. */
const settle = () => vi.advanceTimersByTimeAsync(150);

const ids = ({ listings }: PaginatedListingsState) => listings.map(({ id }) => id).join(" ");

async function loadedUpTo(pages: number): Promise<PaginatedListingsBloc> {
  const bloc = new PaginatedListingsBloc(undefined, { url: "p1" }, feed);
  await settle();
  // The container loads its first page by itself, so three pages take two calls here.
  for (let more = 1; more < pages; more++) await fetch(bloc);
  return bloc;
}

async function fetch(bloc: PaginatedListingsBloc): Promise<void> {
  bloc.add(new Fetch());
  await settle();
}

it("appends page after page until the last, and begins again on a refresh", async () => {
  const bloc = await loadedUpTo(1);
  expect(bloc.state).toMatchObject({ hasReachedMax: false, isLoading: false });
  await fetch(bloc);
  await fetch(bloc);
  expect(ids(bloc.state)).toBe("1a 1b 2a 2b 3a 3b");
  expect(bloc.state).toMatchObject({ hasReachedMax: true });
  // Nothing is left to load, so this must not send a fourth request.
  await fetch(bloc);
  expect(feed.requests).toEqual(["p1", "p2", "p3"]);

  const complete = vi.fn();
  bloc.add(new ReFetch(complete));
  await settle();
  expect(ids(bloc.state)).toBe("1a 1b");
  expect(complete).toHaveBeenCalledOnce();
});

it("starts from a page at hand without a request", async () => {
  // No `url` is given: the next address comes from the page at hand.
  const bloc = new PaginatedListingsBloc(page(2), {}, feed);
  expect(ids(bloc.state)).toBe("2a 2b");
  await fetch(bloc);
  expect(ids(bloc.state)).toBe("2a 2b 3a 3b");
  expect(feed.requests).toEqual(["p3"]);
});

it("keeps what was loaded through any number of failures", async () => {
  const bloc = await loadedUpTo(2);
  feed.failures = 2;
  await fetch(bloc);
  await fetch(bloc);
  expect(bloc.state).toBeInstanceOf(PaginatedListingsError);
  expect(ids(bloc.state)).toBe("1a 1b 2a 2b");

  // Holding the third try makes its state visible: coming from an error, it counts as not loaded
  // until the page arrives.
  feed.isHeld = true;
  await fetch(bloc);
  expect(bloc.state).toBeInstanceOf(PaginatedListingsUnitialized);
  feed.release();
  await settle();
  expect(ids(bloc.state)).toBe("1a 1b 2a 2b 3a 3b");
});

it("shows nothing twice when a refresh of the whole list failed and is tried again", async () => {
  const bloc = await loadedUpTo(3);
  feed.failures = 1;
  bloc.add(new ReFetch(() => {}));
  await settle();
  // This tries the failed first page again instead of asking for a next one, and its two listings
  // replace all six.
  await fetch(bloc);
  expect(ids(bloc.state)).toBe("1a 1b");
});

// Each case sets up its trouble before the refresh is added. `queueMicrotask` puts the closing off
// until the running code pauses, so there the refresh is added first and the closing follows.
it.each<[string, (bloc: PaginatedListingsBloc) => void]>([
  ["fails", () => (feed.failures = 1)],
  ["comes while a page is loading", (bloc) => bloc.add(new Fetch())],
  ["is overtaken by the page's end", (bloc) => queueMicrotask(() => bloc.close())],
  ["finds the page closed", (bloc) => bloc.close()],
])("a refresh that %s ends its indicator", async (_, happen) => {
  const bloc = await loadedUpTo(1);
  const complete = vi.fn();
  happen(bloc);
  bloc.add(new ReFetch(complete));
  await settle();
  expect(complete).toHaveBeenCalledOnce();
});

it("keeps a heart that changes while the next page loads", async () => {
  const bloc = await loadedUpTo(1);
  feed.isHeld = true;
  await fetch(bloc);
  feed.favoriteListingUpdates.publish({ listingId: "1b", isFavorite: true });
  // This listing isn't in the list, so its change must leave the others as they are.
  feed.favoriteListingUpdates.publish({ listingId: "elsewhere", isFavorite: true });
  await settle();
  expect(bloc.state).toMatchObject({ isLoading: true });
  feed.release();
  await settle();
  const { listings } = bloc.state as PaginatedListingsLoaded;
  // Only 1b is liked, although page 2 arrived after the change.
  expect(listings.map(({ isFavorite }) => isFavorite)).toEqual([false, true, false, false]);
});

it("groups listings into rows of two", () => {
  // Three listings, 1a, 1b and 2b, make one full row and one with its second place empty.
  const rows = PairListings.fromList([...page(1).items, ...page(2).items.slice(1)]);
  expect(rows.map(({ first, second }) => [first.id, second?.id])).toEqual([
    ["1a", "1b"],
    ["2b", undefined],
  ]);
});
