import { expect, it } from "vitest";
import { ChangeStream } from "@/core/data/change_stream";
import type { Conversation, Conversations } from "@/core/data/models/conversation";
import { Paginator } from "@/core/data/models/paginator";
import { eventually } from "@/core/testing/eventually";
import { ConversationsBloc, ConversationsLoaded, FetchConversations } from "./conversations_bloc";

it("goes on after pages that list nothing, as nothing was said in their conversations", async () => {
  const pages = ["", "a", "", "", "b", ""];
  const asked: number[] = [];
  const inbox = new ConversationsBloc({
    getConversations: async ({ page = 1 } = {}) => {
      asked.push(page);
      const conversations = [...(pages[page - 1] ?? "")].map((id) => ({ id }) as Conversation);
      const nextPageUrl = page < pages.length ? "more" : undefined;
      const paginator = new Paginator({ currentPage: page, nextPageUrl });
      return { conversations, paginator } as Conversations;
    },
    getConversation: async () => expect.fail(),
    conversationUpdates: new ChangeStream(),
  });
  const shows = (ids: string, hasReachedMax: boolean) =>
    eventually(() => {
      const { state } = inbox;
      if (!(state instanceof ConversationsLoaded)) return expect.fail();
      const shown = state.conversations.map(({ id }) => id).join("");
      expect([shown, state.hasReachedMax]).toEqual([ids, hasReachedMax]);
    });
  await shows("a", false);
  inbox.add(new FetchConversations());
  await shows("ab", false);
  inbox.add(new FetchConversations());
  await shows("ab", true);
  expect(asked).toEqual([1, 2, 3, 4, 5, 6]);
});
