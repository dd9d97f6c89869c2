import type { FastifyInstance, FastifyRequest } from "fastify";
import { signedIn } from "../http/caller.ts";
import { found } from "../http/input.ts";
import { pageOf } from "../http/paging.ts";
import { notFound } from "../http/refusal.ts";
import { showConversation, showConversationDetails } from "../views/conversation.ts";
import { showListing } from "../views/listing_card.ts";
import { type Conversation, partnersOf } from "../world/conversations.ts";

export async function chat(server: FastifyInstance) {
  server.get("/api/chat", async (request) => {
    const person = signedIn(request);
    const { items, paginator } = pageOf(request, request.site.conversationsOf(person), 50);
    return {
      conversations: items.map((conversation) => showConversation(request, conversation, person)),
      paginator,
    };
  });

  server.get<{ Params: { id: string } }>("/api/chat/:id", async (request) => {
    const person = signedIn(request);
    const conversation = ownConversation(request, request.params.id);
    return { conversation: showConversationDetails(request, conversation, person) };
  });

  server.get<{ Params: { id: string } }>("/api/bundles/:id", async (request) => {
    const { id, listings } = found(request.site.bundles, request.params.id);
    return { id, ads: listings.map((listing) => showListing(request, listing)) };
  });
}

/** Strangers don't learn that a conversation exists. */
export function ownConversation(request: FastifyRequest, id: string): Conversation {
  const person = signedIn(request);
  const conversation = found(request.site.conversations, id);
  if (!partnersOf(conversation).includes(person)) throw notFound();
  return conversation;
}
