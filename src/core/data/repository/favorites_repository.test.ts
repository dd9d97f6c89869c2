import { expect, it } from "vitest";
import type { Api } from "../api/api";
import { ChangeStream } from "../change_stream";
import { FavoriteListings } from "../models/favorite_listings";
import { UserRepository } from "../user_repository";
import type { Changes, FavoriteListingUpdate } from "./changes";
import { favoritesRepository } from "./favorites_repository";

it("recalls no heart that was taken away meanwhile", async () => {
  const favoriteListingUpdates = new ChangeStream<FavoriteListingUpdate>();
  const hearts = new Map<string, boolean>();
  favoriteListingUpdates.subscribe(({ listingId, isFavorite }) => {
    hearts.set(listingId, isFavorite);
  });
  const api = {
    unfavoriteAd: async () => 0,
    getFavoriteListings: async ({ page = 1 } = {}) => {
      if (page === 2) await repository.unfavoriteAd("b");
      const items = (page === 1 ? ["a"] : ["b", "c"]).map((id) => ({
        id,
        title: id,
        image: "",
        price_details: { type: { name: "fixed", label: "" } },
      }));
      const paginator = { current_page: page, next_page_url: page === 1 ? "more" : null };
      return FavoriteListings.fromJson({ doc_count: 3, items, paginator });
    },
  };
  const repository = favoritesRepository(api as unknown as Api, new UserRepository(), {
    favoriteListingUpdates,
  } as Changes);
  await repository.recallFavorites();
  await expect.poll(() => Object.fromEntries(hearts)).toEqual({ a: true, b: false, c: true });
});
