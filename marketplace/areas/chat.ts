/*
 * Reads conversations and bundles for the app, and changes nothing. The two chat routes take the
 * signed-in person and pass them on to the views along with the conversation; the bundle route
 * goes by its id and shows a card per listing.
 */
import type { FastifyInstance } from "fastify";
import { signedIn } from "../http/caller.ts";
import { found, type WithId } from "../http/input.ts";
import { ownConversation } from "../http/own.ts";
import { pageOf } from "../http/paging.ts";
import { showConversation, showConversationDetails } from "../views/conversation.ts";
import { showListing } from "../views/listing_card.ts";

export async function chat(server: FastifyInstance) {
  server.get("/api/chat", async (request) => {
    const person = signedIn(request);
    const { items, paginator } = pageOf(request, server.world.conversations.of(person), 50);
    return {
      conversations: items.map((conversation) => showConversation(request, conversation, person)),
      paginator,
    };
  });

  server.get<WithId>("/api/chat/:id", async (request) => {
    const person = signedIn(request);
    // Goes through ownConversation rather than a plain lookup by id, which ties the conversation
    // to the caller.
    const conversation = ownConversation(request, request.params.id);
    return { conversation: showConversationDetails(request, conversation, person) };
  });

  server.get<WithId>("/api/bundles/:id", async (request) => {
    const { id, listings } = found(server.world.bundles, request.params.id);
    return { id, ads: listings.map((listing) => showListing(request, listing)) };
  });
}
