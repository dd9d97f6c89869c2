import { ChangeStream } from "../change_stream";

export interface FavoriteListingUpdate {
  readonly listingId: string;
  readonly isFavorite: boolean;
  /** Undefined when the number isn't known: listeners keep theirs. */
  readonly favoritesCount?: number;
}

export interface AdBoostedUpdate {
  readonly listingId: string;
}

export interface UserFollowedUpdate {
  readonly userId: string;
  readonly followed: boolean;
}

/** Somebody has read or written in a conversation, and closed it. */
export interface ConversationUpdate {
  readonly conversationId: string;
  /** Set when it was left for good. */
  readonly hasLeft: boolean;
}

/** What one screen changed and others show too. */
export const createChanges = () => ({
  favoriteListingUpdates: new ChangeStream<FavoriteListingUpdate>(),
  adBoostedUpdates: new ChangeStream<AdBoostedUpdate>(),
  userFollowedUpdates: new ChangeStream<UserFollowedUpdate>(),
  conversationUpdates: new ChangeStream<ConversationUpdate>(),
});

export type Changes = ReturnType<typeof createChanges>;
