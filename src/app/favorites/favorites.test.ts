import { beforeEach, expect, it, vi } from "vitest";
import { Fetch, PaginatedListingsBloc } from "@/app/listings/paginated_listings_bloc";
import { ChangeStream } from "@/core/data/change_stream";
import { FavoriteListings } from "@/core/data/models/favorite_listings";
import { SearchResult } from "@/core/data/models/search_result";
import { UsersFollowed } from "@/core/data/models/user";
import type { FavoriteListingUpdate, UserFollowedUpdate } from "@/core/data/repository/changes";
import {
  FavoriteItemsBloc,
  FetchInitialFavorites,
  FetchNextFavorites,
} from "./favorite_items_bloc";
import {
  FavoriteSellersBloc,
  FavoriteSellersLoaded,
  FetchInitialFavoriteSellers,
  UnfollowSeller,
} from "./favorite_sellers_bloc";

const settle = () => vi.advanceTimersByTimeAsync(1);
beforeEach(() => void vi.useFakeTimers());

/** The server's pages of two entries each, out of what is liked at the moment. */
function pageOf(all: string[], page: number) {
  const next_page_url = 2 * page < all.length ? "https://x.test/favorites?page=0" : null;
  return {
    entries: all.slice(2 * page - 2, 2 * page),
    doc_count: all.length,
    paginator: { current_page: page, per_page: 2, next_page_url },
  };
}

/** "?" stands for a listing that can't be read. */
function serverOfFavorites(likedFirst: string) {
  let liked = [...likedFirst];
  const favoriteListingUpdates = new ChangeStream<FavoriteListingUpdate>();
  const price_details = { type: { name: "fixed", label: "" } };
  const ask = (page: number) => {
    const { entries, ...rest } = pageOf(liked, page);
    const items = entries.map((id) => id !== "?" && { id, title: id, image: "", price_details });
    return { ...rest, items };
  };
  return {
    favoriteListingUpdates,
    getFavoriteListings: async ({ page = 1 } = {}) => FavoriteListings.fromJson(ask(page)),
    getPaginatedListings: async (url: string) =>
      SearchResult.fromJson(ask(Number(new URL(url).searchParams.get("page")))),
    unlike: async (id: string) => {
      liked = liked.filter((each) => each !== id);
      favoriteListingUpdates.publish({ listingId: id, isFavorite: false });
      await settle();
    },
  };
}

it("what is no longer liked leaves the favourites and is counted once, and no other is missed", async () => {
  const server = serverOfFavorites("abcdefg");
  const bloc = new FavoriteItemsBloc(server);
  const { unlike } = server;
  const shown = () => `${bloc.state.favorites.map(({ id }) => id).join("")}/${bloc.state.count}`;

  bloc.add(new FetchInitialFavorites());
  await settle();
  bloc.add(new FetchNextFavorites());
  await settle();
  expect(shown()).toBe("abcd/7");
  await unlike("b");
  await unlike("b");
  await unlike("g");
  expect(shown()).toBe("acd/5");
  for (let times = 0; times < 3; times++) {
    bloc.add(new FetchNextFavorites());
    await settle();
  }
  expect(shown()).toBe("acdef/5");
});

it("who browses the favourites gets to all of them, past odd ones and whatever is no longer liked", async () => {
  const server = serverOfFavorites("a?bcdefgh");
  const favorites = new FavoriteItemsBloc(server);
  favorites.add(new FetchInitialFavorites());
  await settle();
  favorites.add(new FetchNextFavorites());
  await settle();
  await server.unlike("b");
  const { favorites: listings, count, paginator } = favorites.state;
  const result = SearchResult.fromListings(listings, count, paginator);
  const browsing = new PaginatedListingsBloc(result, { areFavorites: true }, server);
  const goOn = async () => {
    browsing.add(new Fetch());
    await settle();
  };
  const seen = () => browsing.state.listings.map(({ id }) => id).join("");
  expect(seen()).toBe("ac");
  await goOn();
  expect(seen()).toBe("acd");
  await server.unlike("c");
  await goOn();
  expect(seen()).toBe("acde");
  await goOn();
  await goOn();
  expect(seen()).toBe("acdefgh");
});

it("a seller is let go once the server agrees, and at once where that happens elsewhere", async () => {
  const userFollowedUpdates = new ChangeStream<UserFollowedUpdate>();
  const tell = (userId: string, followed: boolean) =>
    userFollowedUpdates.publish({ userId, followed });
  let answer: () => Promise<void> = async () => {
    throw new Error("refused");
  };
  const bloc = new FavoriteSellersBloc({
    userFollowedUpdates,
    getFollowers: async () =>
      UsersFollowed.fromJson({
        users: [..."abc"].map((id) => ({ id, name: id })),
        paginator: false,
      }),
    unfollowUser: async (id) => {
      tell(id, false);
      try {
        return (await answer()) as never;
      } catch (error) {
        tell(id, true);
        throw error;
      }
    },
  });
  const shown = () => {
    if (!(bloc.state instanceof FavoriteSellersLoaded)) return undefined;
    const { favoriteSellers, count } = bloc.state;
    const names = favoriteSellers.map(({ id, isFollowed }) => (isFollowed ? id : `(${id})`));
    return `${names.join("")}/${count}`;
  };
  const errors: unknown[] = [];
  bloc.stream.subscribe((state) => {
    if (state instanceof FavoriteSellersLoaded && state.unfollowError)
      errors.push(state.unfollowError);
  });

  bloc.add(new FetchInitialFavoriteSellers());
  await settle();
  bloc.add(new UnfollowSeller("a"));
  await settle();
  await settle();
  expect([shown(), errors.length]).toEqual(["abc/3", 1]);

  let agree = () => {};
  const isAgreed = new Promise<void>((resolve) => {
    agree = resolve;
  });
  answer = () => isAgreed;
  bloc.add(new UnfollowSeller("a"));
  await settle();
  expect(shown()).toBe("(a)bc/3");
  agree();
  await settle();
  expect(shown()).toBe("bc/2");
  tell("b", false);
  await settle();
  expect(shown()).toBe("c/1");
});
