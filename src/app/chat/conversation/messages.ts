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
function addToMessages(
  held: readonly Message[],
  incoming: readonly Message[],
  isPast: boolean,
): readonly Message[] {
  const heldById = new Map(held.map((message) => [message.id, message]));
  /** What didn't change isn't drawn anew, and what did keeps its row. */
  const renew = (message: Message) => {
    const old = heldById.get(message.id);
    if (!old) return message;
    if (same(old, message)) return old;
    return message.localId < 0 ? message.copyWith({ localId: old.localId }) : message;
  };
  const byId = new Map(incoming.map((message) => [message.id, renew(message)]));
  const unknown = [...byId.values()].filter(({ id }) => !heldById.has(id));
  const known = held
    .filter((message) => !isRemark(message))
    .map((message) => byId.get(message.id) ?? message);
  // Those of the same time stay in the order in which they came.
  return (isPast ? [...known, ...unknown] : [...unknown, ...known])
    .sort((a, b) => b.createdAt.getTime() - a.createdAt.getTime())
    .flatMap((message) =>
      message.annotations.length > 0 && message.type !== MessageType.annotation
        ? [renew(Message.annotationMessage(message)), message]
        : [message],
    );
}

/** The marketplace's remark on another message, which the app gives a row of its own. */
const isRemark = ({ type, localId }: Message) => type === MessageType.annotation && localId >= 0;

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
  const added = withMessages(state, page, campaigns, {
    hasFirst: isNewest && !page.hasMoreMessages,
  });
  const replaced = isNewest ? offersReplacedBefore(page, added.received) : [];
  return added.copyWith({
    unsent,
    minId,
    maxTimestamp: Math.max(maxTimestamp, page.maxTimestamp ?? 0) || undefined,
    closedOffers: new Set([...added.closedOffers, ...replaced]),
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
  const added = withMessages(loaded, page, campaigns, {
    isPast: true,
    hasFirst: !page.hasMoreMessages,
  });
  const { minId = askedBefore } = page;
  const leadsOn = page.hasMoreMessages && minId !== askedBefore;
  const hasReachedMax = !leadsOn && added.received.length === state.received.length;
  return added.copyWith({ minId, hasReachedMax });
}

function withMessages(
  state: ConversationState,
  { messages }: ConversationMessages,
  campaigns: readonly DiscountCampaign[],
  { isPast = false, hasFirst }: { isPast?: boolean; hasFirst: boolean },
): ConversationState {
  const received = addToMessages(state.received, messages, isPast);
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
  { isSeller, user, conversation, otherSubscriber }: ConversationState,
  campaigns: readonly DiscountCampaign[],
  firstMessageAt: Date,
): readonly Message[] {
  const hasFreeEscrow = !isSeller && user.isEligibleForFreeEscrow;
  const canBuy = conversation.escrowAction !== EscrowAction.none;
  const hasLottery = canBuy && campaigns.some(({ type }) => type === "escrow_lottery");
  return [
    ...(hasFreeEscrow ? [Message.freeEscrowNotice(firstMessageAt)] : []),
    ...(hasLottery ? [Message.escrowLottery(firstMessageAt)] : []),
    ...(otherSubscriber ? [Message.greetingMessage(firstMessageAt)] : []),
    Message.transactionSafetyNotice(firstMessageAt),
    Message.beginningOfConversation(firstMessageAt),
  ];
}

const offersOverBy = (messages: readonly Message[]): readonly string[] =>
  messages.flatMap(({ type, body }) =>
    isOfferOutcome(type) && body instanceof BidBody && body.id ? [body.id] : [],
  );

/**
 * A new offer takes the place of the one before. The messages of the newest page know that; those before it
 * are as they were when they were loaded.
 */
function offersReplacedBefore(
  { messages }: ConversationMessages,
  received: readonly Message[],
): readonly string[] {
  const isRenewed = new Set(messages.map(({ id }) => id));
  const offers = received.filter(
    ({ type, body }) => body instanceof BidBody && !isOfferOutcome(type),
  );
  const earlier = offers.slice(1).filter(({ id }) => !isRenewed.has(id));
  return earlier.flatMap(({ bidBody }) => bidBody.id ?? []);
}

/** After such a message the conversation offers something else to do, and older messages may, too. */
export const isAboutDeal = ({ body, getTransactionId }: Message) =>
  body instanceof BidBody || getTransactionId !== undefined;
