import { int } from "@/packages/record/kinds";
import { path } from "@/packages/zarnel_api/path";
import { FavoriteListings } from "../models/favorite_listings";
import type { ApiParts } from "./api_parts";
import { member, whole } from "./read";

export const favoritesApi = ({ client }: ApiParts) => ({
  getFavoriteListings: ({ page = 1 } = {}) =>
    client.get("/me/favorites", { query: { page, limit: 36 } }).then(whole(FavoriteListings)),

  /** Gives the listing's new number of favourites. */
  favoriteAd: (itemId: string) =>
    client
      .post(path`/me/favorites/${itemId}`, { handleErrorsGlobally: true })
      .then(member("count_favorites", int())),

  /** Gives the listing's new number of favourites. */
  unfavoriteAd: (itemId: string) =>
    client
      .delete(path`/me/favorites/${itemId}`, { handleErrorsGlobally: true })
      .then(member("count_favorites", int())),
});
