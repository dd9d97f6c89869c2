import type { Conversation } from "@/core/data/models/conversation";
import type { Message } from "@/core/data/models/message";
import type { Repository } from "@/core/data/repository/repository";

export type Conversing = Pick<
  Repository,
  "getConversations" | "getConversationMessages" | "markAsFavorites"
>;

export const isAbout =
  (itemIds: readonly string[]) =>
  ({ itemBundle: { featuredItem, itemsCount } }: Conversation): boolean =>
    itemsCount === itemIds.length && itemIds.includes(featuredItem.id);

/**
 * Gives the conversation about these listings, if the last that the person has said there is what was meant.
 * The seller may have answered since. The listings are favourites then, as after an answer that came.
 */
export async function conversationAbout(
  itemIds: readonly string[],
  isMeant: (said: Message) => boolean,
  repository: Conversing,
): Promise<Conversation | undefined> {
  const { conversations } = await repository.getConversations();
  const conversation = conversations.find(isAbout(itemIds));
  if (!conversation) return undefined;
  const { messages } = await repository.getConversationMessages(conversation.id);
  const others = conversation.otherSubscribers.map(({ id }) => id);
  const said = messages.find(({ sender }) => !others.includes(sender?.id ?? ""));
  if (!said || !isMeant(said)) return undefined;
  repository.markAsFavorites(itemIds);
  return conversation;
}
