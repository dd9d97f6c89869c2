import type { Api } from "../api/api";
import type { MoneyAmount } from "../models/money_amount";
import type { UserRepository } from "../user_repository";
import type { Changes } from "./changes";

export function chatRepository(
  api: Api,
  users: UserRepository,
  { favoriteListingUpdates }: Changes,
) {
  /** The server makes a listing a favourite of whoever asks or offers something about it. */
  const markAsFavorites = (listingIds: readonly string[]) => {
    for (const listingId of listingIds)
      favoriteListingUpdates.publish({ listingId, isFavorite: true });
  };

  async function saidAbout<Answer>(
    listingIds: readonly string[],
    request: () => Promise<Answer>,
  ): Promise<Answer> {
    const isWanted = users.expectAnswer();
    const answer = await request();
    if (isWanted()) markAsFavorites(listingIds);
    return answer;
  }

  return {
    markAsFavorites,

    submitMessage: (itemId: string, message: string) =>
      saidAbout([itemId], () => api.submitMessage(itemId, message)),

    submitBid: (amount: MoneyAmount, itemIds: readonly string[]) =>
      saidAbout(itemIds, () => api.submitBid(amount, itemIds)),
  };
}
