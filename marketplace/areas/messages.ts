import type { FastifyInstance, FastifyRequest } from "fastify";
import { signedIn } from "../http/caller.ts";
import { fieldsOf, found, queryOf, type WithId } from "../http/input.ts";
import { ownConversation } from "../http/own.ts";
import { forbidden, invalid, noTranslation, notFound, Refusal, required } from "../http/refusal.ts";
import { storeUpload } from "../http/uploads.ts";
import { createVideoSlot } from "../outside/videos.ts";
import { showMessage } from "../views/message.ts";
import {
  type Conversation,
  type Happening,
  leave,
  type Message,
  markSeen,
  markUnread,
  partnersOf,
  say,
} from "../world/conversations.ts";
import { addToFavorites } from "../world/listings.ts";
import { translationFor, typed } from "../world/writing.ts";

export async function messages(server: FastifyInstance) {
  server.get<WithId>("/api/chat/:id/messages", async (request) => {
    const conversation = ownConversation(request, request.params.id);
    const { page, hasMore } = rangeOf(request, conversation.messages);
    markSeen(server.world, conversation, signedIn(request));
    return {
      conversation_id: conversation.id,
      messages: page.map((message) => showMessage(request, conversation, message)).reverse(),
      has_more_messages: hasMore,
      min_id: page[0]?.id ?? null,
      max_timestamp: page.at(-1)?.sentAt.getTime() ?? null,
    };
  });

  server.post<WithId>("/api/chat/:id/messages", async (request) => {
    const conversation = openConversation(request);
    return add(request, conversation, { kind: "text", text: typed(textOf(request)) });
  });

  server.post<WithId>("/api/chat/:id/messages/upload", async (request) => {
    const conversation = openConversation(request);
    return add(request, conversation, { kind: "image", photo: await storeUpload(request) });
  });

  server.get<{ Params: { id: string; message: string } }>(
    "/api/chat/:id/messages/:message/translate",
    async (request) => {
      const conversation = ownConversation(request, request.params.id);
      const message = conversation.messages.find(({ id }) => id === request.params.message);
      if (!message) throw notFound();
      const text = message.kind === "text" && translationFor(request.lang, message.text);
      if (!text) throw noTranslation();
      const translations = [{ text, lang: request.lang }];
      return { message: { ...showMessage(request, conversation, message), translations } };
    },
  );

  server.get<WithId>("/api/chat/:id/messages/video/create", async (request) => {
    openConversation(request);
    return createVideoSlot(server.world, new URL(request.base).origin);
  });

  /** Storing a video again, after an answer that was lost, says nothing twice. */
  server.post<WithId>("/api/chat/:id/messages/video/store", async (request) => {
    const conversation = openConversation(request);
    const { video_id: video = "" } = fieldsOf(request);
    found(server.world.videos, video);
    const isSame = (message: Message) => message.kind === "video" && message.video === video;
    if (conversation.messages.some(isSame)) return { success: true };
    return add(request, conversation, { kind: "video", video });
  });

  server.post<WithId>("/api/chat/:id/unread", async (request) => {
    markUnread(server.world, ownConversation(request, request.params.id), signedIn(request));
    return { success: true };
  });

  server.delete<WithId>("/api/chat/:id", async (request) => {
    leave(server.world, ownConversation(request, request.params.id), signedIn(request));
    return { success: true };
  });

  server.post<WithId>("/api/chat/:id/report", async (request) => {
    const { id } = ownConversation(request, request.params.id);
    const subject = `Conversation ${id}: ${fieldsOf(request).message ?? ""}`;
    server.world.mail("moderators@zarnel.test", { en: subject, el: subject, bg: subject });
    return { success: true };
  });

  /** The first message to a seller begins the conversation, or goes on with it. */
  server.post<WithId>("/api/items/:id/messages", async (request) => {
    const buyer = signedIn(request);
    const listing = found(server.world.listings, request.params.id);
    if (listing.seller === buyer) throw forbidden();
    const text = typed(textOf(request));
    const { world } = server;
    const conversation = world.conversations.about(world.bundles.of([listing]), buyer);
    addToFavorites(buyer, listing);
    say(world, conversation, buyer, { kind: "text", text });
    return { conversation_id: conversation.id, message_pending_account_confirmation: false };
  });
}

function textOf(request: FastifyRequest): string {
  const { message } = fieldsOf(request);
  if (!message?.trim()) throw invalid({ message: required });
  return message;
}

/** The caller's conversation, unless nobody hears him there any more. */
function openConversation(request: FastifyRequest<WithId>): Conversation {
  const conversation = ownConversation(request, request.params.id);
  const partners = partnersOf(conversation);
  const isBlocked = partners.some(({ blocks }) => partners.some(({ id }) => blocks.has(id)));
  if (conversation.left.size === 0 && !isBlocked) return conversation;
  throw new Refusal(403, "conversation_terminated", {
    en: "You can't send messages in this conversation any more",
    el: "Δεν μπορείτε πλέον να στείλετε μηνύματα σε αυτή τη συνομιλία",
    bg: "Вече не можете да изпращате съобщения в този разговор",
  });
}

function add(request: FastifyRequest, conversation: Conversation, happening: Happening) {
  say(request.server.world, conversation, signedIn(request), happening);
  return { success: true };
}

/** Gives messages older than "min_id", newer than "max_timestamp", or the newest, with the oldest of them first. */
function rangeOf(request: FastifyRequest, all: readonly Message[]) {
  const { limit, min_id: minId, max_timestamp: maxTimestamp } = queryOf(request);
  const count = Math.min(100, Number(limit) || 20);
  if (maxTimestamp) {
    const newer = all.filter(({ sentAt }) => sentAt.getTime() > Number(maxTimestamp));
    return { page: newer.slice(0, count), hasMore: newer.length > count };
  }
  const end = minId ? all.findIndex(({ id }) => id === minId) : all.length;
  const start = Math.max(0, end - count);
  return { page: all.slice(start, Math.max(0, end)), hasMore: start > 0 };
}
