import type { Api } from "../api/api";
import type { UserRepository } from "../user_repository";
import type { Changes } from "./changes";

/** Whoever likes more learns of the others from the next listings that load. */
const pagesRecalled = 10;

export function favoritesRepository(
  api: Api,
  users: UserRepository,
  { favoriteListingUpdates }: Changes,
) {
  async function change(listingId: string, isFavorite: boolean): Promise<number> {
    const isWanted = users.expectAnswer();
    const request = isFavorite ? api.favoriteAd(listingId) : api.unfavoriteAd(listingId);
    const favoritesCount = await request;
    if (isWanted()) favoriteListingUpdates.publish({ listingId, isFavorite, favoritesCount });
    return favoritesCount;
  }

  return {
    favoriteAd: (listingId: string) => change(listingId, true),
    unfavoriteAd: (listingId: string) => change(listingId, false),

    /** Listings that were loaded for a visitor learn what the person likes who has signed in since. */
    async recallFavorites(): Promise<void> {
      const unlikedMeanwhile = new Set<string>();
      const listening = favoriteListingUpdates.subscribe(({ listingId, isFavorite }) => {
        if (!isFavorite) unlikedMeanwhile.add(listingId);
      });
      try {
        for (let page = 1, hasMore = true; hasMore && page <= pagesRecalled; page++) {
          const { items, paginator } = await api.getFavoriteListings({ page });
          for (const { id } of items) {
            if (unlikedMeanwhile.has(id)) continue;
            favoriteListingUpdates.publish({ listingId: id, isFavorite: true });
          }
          hasMore = paginator.hasNextPage;
        }
      } finally {
        listening.unsubscribe();
      }
    },
  };
}
