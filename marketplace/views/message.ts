import type { FastifyRequest } from "fastify";
import type { Text } from "../http/language.ts";
import { type Conversation, type Message, partnersOf } from "../world/conversations.ts";
import { canAnswer, canCancel, type Offer, type OfferStatus } from "../world/offers.ts";
import { durations } from "../world/order_states.ts";
import { callsOn, type Order } from "../world/orders.ts";
import { translationFor } from "../world/writing.ts";
import { showBundle } from "./bundle.ts";
import { photo } from "./photo.ts";
import { showBaseUser } from "./user.ts";

const deliveries: Record<Order["delivery"], Text> = {
  SHIPMENT: { en: "by courier", el: "με κούριερ", bg: "с куриер" },
  MEETING: { en: "in person", el: "από κοντά", bg: "лично" },
};

/** A message as its reader sees it now. */
export function showMessage(request: FastifyRequest, conversation: Conversation, message: Message) {
  const { id, sender, sentAt, seen } = message;
  const isOwn = sender === request.person;
  const receivers = partnersOf(conversation).filter((partner) => partner !== sender);
  return {
    id,
    ...showHappening(request, message),
    sender: showBaseUser(request, sender),
    created_at: sentAt.toISOString(),
    translatable:
      !isOwn && message.kind === "text" && Boolean(translationFor(request.lang, message.text)),
    annotations: [],
    notifications: receivers.map((receiver) => ({ user_id: receiver.id, is_seen: seen })),
    translations: [],
  };
}

/** The API's kind of message, and its body. */
function showHappening(request: FastifyRequest, message: Message) {
  switch (message.kind) {
    case "text":
      return { type: "text", body: message.text.text };
    case "image":
      return { type: "image", body: [photo(request, message.photo)] };
    case "video": {
      const { origin } = new URL(request.base);
      const video_url = `${origin}/outside/videos/${message.video}/play`;
      return {
        type: "video",
        body: { thumbnail_url: photo(request, "clapper-board.1").m, video_url },
      };
    }
    case "offer":
      return {
        type: typeOfOffer(message.offer, message.status),
        body: showOffer(request, message.offer),
      };
    case "order": {
      const { order, status, type } = message;
      const body = {
        order_id: order.id,
        // It calls on somebody only until the order has moved on.
        cta: order.status === status && callsOn(order, request.person),
        amount: order.purchaseAmount / 100,
        order_delivery_method: deliveries[order.delivery],
        review_request_id: order.id,
        meeting_minutes: durations.minutes.ongoing_meeting,
      };
      return { type, body };
    }
  }
}

function typeOfOffer({ isCounteroffer }: Offer, status: OfferStatus) {
  if (status === "pending") return isCounteroffer ? "bid_counteroffer" : "bid";
  return `bid_${status}`;
}

function showOffer(request: FastifyRequest, offer: Offer) {
  return {
    id: offer.id,
    status: offer.status,
    amount: offer.amount / 100,
    created_at: offer.createdAt.toISOString(),
    is_counteroffer: offer.isCounteroffer,
    user_can_respond: canAnswer(offer, request.person),
    user_can_cancel: canCancel(offer, request.person),
    item_bundle: showBundle(request, offer.conversation.bundle),
  };
}
