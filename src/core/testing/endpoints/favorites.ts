import { expect } from "vitest";
import type { FavoriteListingUpdate } from "@/core/data/repository/changes";
import type { EndpointTests } from "./endpoint_test";

export const favorites: EndpointTests = {
  "categories, favourites and what sellers added": async ({ repository }) => {
    const categories = await repository.getAllCategories();
    expect(categories.some((category) => !category.isLeaf)).toBe(true);
    const featured = await repository.getCategoryFeaturedListings(categories[0]?.id ?? "");
    expect(featured.listings).toHaveLength(4);

    const updates: FavoriteListingUpdate[] = [];
    const subscription = repository.favoriteListingUpdates.subscribe((update) =>
      updates.push(update),
    );
    const { items, docCount, estimatedCount } = await repository.getFavoriteListings({ page: 3 });
    expect(estimatedCount).toBe(String(docCount));
    const listingId = items[0]?.id ?? "";
    const favoritesCount = await repository.unfavoriteAd(listingId);
    expect((await repository.getFavoriteListings()).docCount).toBe(docCount - 1);
    expect(await repository.favoriteAd(listingId)).toBe(favoritesCount + 1);
    await expect(repository.favoriteAd("none")).rejects.toThrow();
    expect((await repository.getFavoriteListings()).items[0]?.id).toBe(listingId);
    expect(updates).toEqual([
      { listingId, isFavorite: false, favoritesCount },
      { listingId, isFavorite: true, favoritesCount: favoritesCount + 1 },
    ]);
    updates.length = 0;
    await repository.recallFavorites();
    await expect.poll(() => updates.length).toBe(docCount);
    subscription.unsubscribe();

    const first = await repository.fetchTimelinedata();
    expect(first.items.every(({ seller }) => seller.isFollowed)).toBe(true);
    const { lastPage = 0 } = first.paginator;
    const inspired = await repository.fetchTimelinedata({ page: lastPage + 1, inspireMe: true });
    expect(inspired.items.some(({ seller }) => seller.isFollowed)).toBe(false);
    expect(inspired.items.length).toBeGreaterThan(0);
  },
};
