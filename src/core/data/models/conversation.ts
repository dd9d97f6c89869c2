import { bool, custom, int, list, of, text } from "@/packages/record/kinds";
import { extendRecord, record } from "@/packages/record/record";
import { EscrowAction, escrowAction } from "./escrow_action";
import { ItemBundle } from "./item_bundle";
import { message } from "./message";
import { Paginator } from "./paginator";
import { PusherChannel } from "./pusher_channel";
import { readableOnes } from "./readable";
import { UserDetails } from "./user";

/** A chat between two people about what one of them sells, as the inbox lists it. */
export class Conversation extends record({
  id: text(),
  isRead: bool(),
  lastMessage: message().opt(),
  itemBundle: of(() => ItemBundle),
  /** What the person can do about the purchase. */
  escrowAction: escrowAction().at("escrow_action.type").or(EscrowAction.none),
  otherSubscribers: list(of(() => UserDetails)),
  heavyShippingEligible: bool().or(false),
}) {
  /** Only for conversations whose last message is a text. */
  lastMessagePreview(language: string): string {
    return this.lastMessage?.wordsIn(language) ?? "";
  }
}

/** A conversation as its own page has it. */
export class ConversationDetails extends extendRecord(
  Conversation,
  {
    channel: of(() => PusherChannel),
    /** One of the two has left. */
    isTerminated: bool(),
    activeOrderId: text().opt(),
    /** Links in messages are opened through this address. */
    externalLinksUrl: text().opt(),
  },
  {
    equality: [
      "id",
      "isRead",
      "isTerminated",
      "itemBundle",
      "channel",
      "lastMessage",
      "externalLinksUrl",
      "otherSubscribers",
      "activeOrderId",
    ],
  },
) {}

/** Nothing has been said yet in a conversation without a last message, so it isn't listed. */
const begunConversations = () => {
  const { kind } = readableOnes(() => Conversation);
  return custom((all) => kind.read(all).filter(({ lastMessage }) => lastMessage));
};

export class Conversations extends record(
  { conversations: begunConversations(), paginator: of(() => Paginator) },
  { equality: "identity" },
) {}

/** One page of what was said. Its ends are handed back to the server to ask for what lies beyond them. */
export class ConversationMessages extends record({
  messages: list(message()),
  conversationId: text(),
  /** With this the server gives newer messages than those of the page. */
  maxTimestamp: int().opt(),
  /** With this the server gives older messages than those of the page. */
  minId: text().opt(),
  hasMoreMessages: bool(),
}) {}

/** A first message to a seller began this conversation. */
export class ContactSellerResult extends record(
  { conversationId: text().opt() },
  { equality: "identity", checked: { messagePendingAccountConfirmation: bool().opt() } },
) {}
