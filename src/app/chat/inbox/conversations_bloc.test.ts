import { expect, it } from "vitest";
import { ChangeStream } from "@/core/data/change_stream";
import type { Conversation, Conversations } from "@/core/data/models/conversation";
import { Paginator } from "@/core/data/models/paginator";
import { eventually } from "@/core/testing/eventually";
import {
  ConversationsBloc,
  ConversationsLoaded,
  ConversationTerminated,
  FetchConversations,
  FetchNews,
  ReFetchConversations,
} from "./conversations_bloc";

/** The server's conversations are letters, the newest first. */
function open(pagesOf: () => readonly string[]) {
  const server = { asked: [] as number[], isDown: false };
  const inbox = new ConversationsBloc({
    getConversations: async ({ page = 1 } = {}) => {
      server.asked.push(page);
      const pages = pagesOf();
      await new Promise((answer) => setTimeout(answer, 5));
      if (server.isDown) throw new Error("It is down");
      const conversations = [...(pages[page - 1] ?? "")].map((id) => ({ id }) as Conversation);
      const nextPageUrl = page < pages.length ? "more" : undefined;
      const paginator = new Paginator({ currentPage: page, nextPageUrl });
      return { conversations, paginator } as Conversations;
    },
    getConversation: async () => expect.fail(),
    conversationUpdates: new ChangeStream(),
  });
  const loaded = () => (inbox.state instanceof ConversationsLoaded ? inbox.state : expect.fail());
  const shows = (ids: string, hasReachedMax = false) =>
    eventually(() => {
      const { conversations, ...list } = loaded();
      const shown = conversations.map(({ id }) => id).join("");
      expect([shown, list.hasReachedMax]).toEqual([ids, hasReachedMax]);
    });
  return { inbox, server, loaded, shows };
}

it("goes on after pages that list nothing, as nothing was said in their conversations", async () => {
  const { inbox, server, shows } = open(() => ["", "a", "", "", "b", ""]);
  await shows("a");
  inbox.add(new FetchConversations());
  await shows("ab");
  inbox.add(new FetchConversations());
  await shows("ab", true);
  expect(server.asked).toEqual([1, 2, 3, 4, 5, 6]);
});

/** Somebody has read two pages of four. */
async function readOn() {
  let all = "abcdefghijkl";
  const opened = open(() => all.match(/.{1,3}/g) ?? []);
  const { inbox, loaded, shows } = opened;
  await shows("abc");
  inbox.add(new FetchConversations());
  await shows("abcdef");
  const becomes = (next: string) => {
    all = next;
  };
  const readToTheEnd = () =>
    eventually(() => {
      inbox.add(new FetchConversations());
      expect(loaded().hasReachedMax).toBe(true);
    });
  return { ...opened, becomes, readToTheEnd };
}

it.each([
  ["while nothing else happens", [FetchNews]],
  ["while the next page is on its way", [FetchConversations, FetchNews]],
  ["just before the next page is asked for", [FetchNews, FetchConversations]],
])("brings news to whoever has read on, who keeps their place, %s", async (_, events) => {
  const { inbox, becomes, shows, readToTheEnd } = await readOn();
  becomes("jeabcdfghikl");
  for (const Event of events) inbox.add(new Event());
  await shows("jeabcd");
  await readToTheEnd();
  await shows("jeabcdfghikl", true);
});

it("shows the first page at once, and then what was said while it was on its way", async () => {
  let all = "abc";
  const { inbox, shows } = open(() => [all]);
  const shown = new Set<string>();
  inbox.stream.subscribe((state) => {
    if (state instanceof ConversationsLoaded)
      shown.add(state.conversations.map(({ id }) => id).join(""));
  });
  all = "jabc";
  for (const _notice of [1, 2]) inbox.add(new FetchNews());
  await shows("jabc", true);
  expect([...shown]).toEqual(["abc", "jabc"]);
});

it("doesn't bring back a conversation that is left while news is on its way", async () => {
  const { inbox, becomes, shows, readToTheEnd } = await readOn();
  inbox.add(new FetchNews());
  becomes("acdefghijkl");
  inbox.add(new ConversationTerminated("b"));
  await shows("acdefg");
  await readToTheEnd();
  await shows("acdefghijkl", true);
});

it.each([
  ["news", FetchNews],
  ["what was asked for by pulling the list down", ReFetchConversations],
])("brings %s with the next try after a failure, which keeps the place, too", async (_, Event) => {
  const { inbox, server, loaded, becomes, shows } = await readOn();
  becomes("jabcdefghikl");
  server.isDown = true;
  inbox.add(new Event());
  await eventually(() => expect(loaded().error).toBeDefined());
  server.isDown = false;
  inbox.add(new FetchConversations());
  await shows("jabcde");
});

it("begins anew for whoever pulls the list down", async () => {
  const { inbox, shows } = await readOn();
  inbox.add(new ReFetchConversations());
  await shows("abc");
});
