import type { DiscountCampaign } from "@/core/data/models/app_configuration";
import type { ConversationMessages } from "@/core/data/models/conversation";
import { EscrowAction } from "@/core/data/models/escrow_action";
import { Message } from "@/core/data/models/message";
import { BidBody } from "@/core/data/models/message_bodies";
import { isOfferOutcome, MessageType } from "@/core/data/models/message_type";
import { same } from "@/packages/equality/same";
import type { ConversationState } from "./conversation_state";
import type { News } from "./message_exchange";

/** Tells the rows of a conversation apart; the server's copy of an own message has the same key. */
export const keyOf = ({ id, localId }: Message) => (localId >= 0 ? localId : `server ${id}`);

/**
 * Adds what came from the server, the newest first. A message that is there already is replaced, and
 * what the marketplace remarks on one stands below it.
 */
function addToMessages(held: readonly Message[], incoming: readonly Message[]): readonly Message[] {
  const byId = new Map(held.map((message) => [message.id, message]));
  const put = (message: Message) => {
    const old = byId.get(message.id);
    if (same(old, message)) return;
    const isNamedAlready = old && message.localId < 0;
    byId.set(message.id, isNamedAlready ? message.copyWith({ localId: old.localId }) : message);
  };
  for (const message of incoming) {
    put(message);
    if (message.annotations.length > 0) put(Message.annotationMessage(message));
  }
  const isRemark = ({ type }: Message) => Number(type === MessageType.annotation);
  return [...byId.values()].sort(
    (a, b) => b.createdAt.getTime() - a.createdAt.getTime() || isRemark(b) - isRemark(a),
  );
}

export function withNews(
  before: ConversationState,
  { page, isNewest, unsent }: News,
  campaigns: readonly DiscountCampaign[],
): ConversationState {
  const held = new Set(before.received.map(({ id }) => id));
  const isGap =
    isNewest &&
    held.size > 0 &&
    page.hasMoreMessages &&
    !page.messages.some(({ id }) => held.has(id));
  // More was said meanwhile than a page holds: the list begins anew, and finds the rest on its way up.
  const state = isGap
    ? before.copyWith({ received: [], notices: [], minId: undefined, hasReachedMax: false })
    : before;
  const { minId = page.minId, maxTimestamp = 0 } = state;
  const added = withMessages(state, page, campaigns, isNewest && !page.hasMoreMessages);
  return added.copyWith({
    unsent,
    minId,
    maxTimestamp: Math.max(maxTimestamp, page.maxTimestamp ?? 0) || undefined,
  });
}

export function withPast(
  state: ConversationState,
  page: ConversationMessages,
  askedBefore: string,
  campaigns: readonly DiscountCampaign[],
): ConversationState {
  const loaded = state.copyWith({ isLoadingPast: false, hasPastFailed: false });
  // The list began anew meanwhile.
  if (state.minId !== askedBefore) return loaded;
  const added = withMessages(loaded, page, campaigns, !page.hasMoreMessages);
  const { minId = askedBefore } = page;
  const leadsOn = page.hasMoreMessages && minId !== askedBefore;
  const hasReachedMax = !leadsOn && added.received.length === state.received.length;
  return added.copyWith({ minId, hasReachedMax });
}

function withMessages(
  state: ConversationState,
  { messages }: ConversationMessages,
  campaigns: readonly DiscountCampaign[],
  hasFirst: boolean,
): ConversationState {
  const received = addToMessages(state.received, messages);
  const first = received.at(-1);
  const isBeginning = hasFirst && first !== undefined && state.notices.length === 0;
  return state.copyWith({
    received,
    notices: isBeginning ? noticesFor(state, campaigns, first.createdAt) : state.notices,
    closedOffers: new Set([...state.closedOffers, ...offersOverBy(messages)]),
  });
}

/** Gives what stands above the first message, the lowest first. */
function noticesFor(
  { isSeller, user, conversation }: ConversationState,
  campaigns: readonly DiscountCampaign[],
  firstMessageAt: Date,
): readonly Message[] {
  const hasFreeEscrow = !isSeller && user.isEligibleForFreeEscrow;
  const canBuy = conversation.escrowAction !== EscrowAction.none;
  const hasLottery = canBuy && campaigns.some(({ type }) => type === "escrow_lottery");
  return [
    ...(hasFreeEscrow ? [Message.freeEscrowNotice(firstMessageAt)] : []),
    ...(hasLottery ? [Message.escrowLottery(firstMessageAt)] : []),
    Message.greetingMessage(firstMessageAt),
    Message.transactionSafetyNotice(firstMessageAt),
    Message.beginningOfConversation(firstMessageAt),
  ];
}

const offersOverBy = (messages: readonly Message[]): readonly string[] =>
  messages.flatMap(({ type, body }) =>
    isOfferOutcome(type) && body instanceof BidBody && body.id ? [body.id] : [],
  );

/** After such a message the conversation offers something else to do, and older messages may, too. */
export const isAboutDeal = ({ body, getTransactionId }: Message) =>
  body instanceof BidBody || getTransactionId !== undefined;
