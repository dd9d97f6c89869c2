import type { Api } from "../api/api";
import type { MoneyAmount } from "../models/money_amount";
import type { Changes } from "./changes";

/** The server makes a listing a favourite of whoever asks or offers something about it. */
export function chatRepository(api: Api, { favoriteListingUpdates }: Changes) {
  const markAsFavorite = (listingId: string) =>
    favoriteListingUpdates.publish({ listingId, isFavorite: true });

  return {
    submitMessage: (itemId: string, message: string) => {
      markAsFavorite(itemId);
      return api.submitMessage(itemId, message);
    },

    submitBid: (amount: MoneyAmount, itemIds: readonly string[]) => {
      itemIds.forEach(markAsFavorite);
      return api.submitBid(amount, itemIds);
    },
  };
}
