import type { FastifyRequest } from "fastify";
import type { Text } from "../http/language.ts";
import {
  type Bundle,
  type Conversation,
  isUnread,
  type Message,
  partnersOf,
} from "../world/conversations.ts";
import type { Person } from "../world/people.ts";
import { photo } from "./photo.ts";
import { showBaseUser, showUserDetails } from "./user.ts";

function showBundle(request: FastifyRequest, { id, listings, seller }: Bundle) {
  const [first, ...others] = listings;
  return {
    id,
    title: others.length ? titleOfSeveral(first.title, others.length) : first.title,
    items_count: listings.length,
    image: photo(request, first.photos[0]).m,
    seller: showBaseUser(request, seller),
    featured_item: { id: first.id, url: `${request.base}/l/${first.id}` },
  };
}

function titleOfSeveral(title: string, others: number): Text {
  return {
    en: `${title} and ${others} more`,
    el: `${title} και ${others} ακόμα`,
    bg: `${title} и още ${others}`,
  };
}

function showMessage(request: FastifyRequest, message: Message, partner: Person) {
  const { id, type, body, sender, sentAt, seen } = message;
  return {
    id,
    type,
    body,
    sender: showBaseUser(request, sender),
    created_at: sentAt.toISOString(),
    translatable: type === "text" && sender !== request.person,
    annotations: [],
    notifications: [{ user_id: partner.id, is_seen: seen }],
    translations: [],
  };
}

/** A conversation as one of its two partners sees it in the inbox. */
export function showConversation(
  request: FastifyRequest,
  conversation: Conversation,
  reader: Person,
) {
  const last = conversation.messages.at(-1);
  const others = partnersOf(conversation).filter((partner) => partner !== reader);
  return {
    id: conversation.id,
    is_read: !isUnread(conversation, reader),
    last_message: last && others[0] ? showMessage(request, last, others[0]) : null,
    item_bundle: showBundle(request, conversation.bundle),
    escrow_action: null,
    heavy_shipping_eligible: false,
    other_subscribers: others.map((person) => showUserDetails(request, person)),
  };
}

export function showConversationDetails(
  request: FastifyRequest,
  conversation: Conversation,
  reader: Person,
) {
  return {
    ...showConversation(request, conversation, reader),
    channel: { type: "private-conversation", name: conversation.id },
    is_terminated: conversation.left.size > 0,
    active_order_id: null,
    external_links_url: null,
  };
}
