import type { FastifyRequest } from "fastify";
import { channelOfConversation } from "../world/channels.ts";
import { type Conversation, isUnread, partnersOf } from "../world/conversations.ts";
import { nextStep } from "../world/next_steps.ts";
import type { Person } from "../world/people.ts";
import { showBundle } from "./bundle.ts";
import { showChannel } from "./channel.ts";
import { showMessage } from "./message.ts";
import { showUserDetails } from "./user.ts";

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
    escrow_action: { type: nextStep(request.server.world, conversation, reader).action },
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
    active_order_id: nextStep(request.server.world, conversation, reader).order?.id ?? null,
    external_links_url: null,
  };
}
