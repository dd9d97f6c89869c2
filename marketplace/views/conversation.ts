import type { FastifyRequest } from "fastify";
import { channelOfConversation } from "../world/channels.ts";
import { type Conversation, isUnread, partnersOf } from "../world/conversations.ts";
import type { Person } from "../world/people.ts";
import { showBundle } from "./bundle.ts";
import { showChannel } from "./channel.ts";
import { showMessage } from "./message.ts";
import { showUserDetails } from "./user.ts";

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
    last_message: last ? showMessage(request, conversation, last) : null,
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
    channel: showChannel(channelOfConversation(conversation)),
    is_terminated: conversation.left.size > 0,
    active_order_id: null,
    external_links_url: null,
  };
}
