import type { StackedPage } from "@/app/routing/app_router";
import type { ChatPages } from "../pages";

const isConversation = ({ name }: StackedPage) => name === "/conversation";

/** The conversations that lie on each other, as a notification about one opens a further page. */
export function conversationsInFront(open: readonly StackedPage[]): readonly StackedPage[] {
  const end = open.findLastIndex(isConversation) + 1;
  const below = open.slice(0, end).findLastIndex((page) => !isConversation(page));
  return open.slice(below + 1, end);
}

export const pagesOf = (id: string) => (open: readonly StackedPage[]) =>
  open.filter((page) => isConversation(page) && idOf(page) === id);

function idOf({ params }: StackedPage): string | undefined {
  const { conversation } = (params?.args ?? {}) as Partial<ChatPages["/conversation"]>;
  return conversation?.id ?? params?.values?.conversationId;
}
