import type { Api } from "@/core/data/api/api";
import type { Changes } from "./changes";

export function favoritesRepository(api: Api, { favoriteListingUpdates }: Changes) {
  async function change(listingId: string, isFavorite: boolean): Promise<number> {
    const request = isFavorite ? api.favoriteAd(listingId) : api.unfavoriteAd(listingId);
    const favoritesCount = await request;
    favoriteListingUpdates.publish({ listingId, isFavorite, favoritesCount });
    return favoritesCount;
  }

  return {
    favoriteAd: (listingId: string) => change(listingId, true),
    unfavoriteAd: (listingId: string) => change(listingId, false),

    /** Listings that were loaded for a visitor learn what the person likes who has signed in since. */
    async recallFavorites(): Promise<void> {
      for (let page = 1, hasMore = true; hasMore; page++) {
        const { items, paginator } = await api.getFavoriteListings({ page });
        for (const { id } of items) {
          favoriteListingUpdates.publish({ listingId: id, isFavorite: true });
        }
        hasMore = items.length > 0 && paginator.hasNextPage;
      }
    },
  };
}
