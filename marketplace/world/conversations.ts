import type { Bundle } from "./bundles.ts";
import { channelOfConversation, channelOfPerson } from "./channels.ts";
import { Collection } from "./collection.ts";
import type { Offer, OfferStatus } from "./offers.ts";
import type { Order } from "./orders.ts";
import type { Person } from "./people.ts";
import type { World } from "./world.ts";
import type { Writing } from "./writing.ts";

/**
 * What happened, not how it is told: an answer words it when asked, so that a message about an
 * offer or an order tells how things stand now.
 */
export type Happening =
  | { kind: "text"; text: Writing }
  /** The token of an uploaded picture. */
  | { kind: "image"; photo: string }
  | { kind: "video"; video: string }
  /** The status that the offer came to: "pending" when it was made. */
  | { kind: "offer"; offer: Offer; status: OfferStatus }
  /** The status that the order came to, and the API's word for such a message. */
  | { kind: "order"; order: Order; status: string; type: string };

export type Message = Happening & {
  id: string;
  sender: Person;
  sentAt: Date;
  /** Set once the other person has seen the message. */
  seen: boolean;
};

export interface Conversation {
  id: string;
  bundle: Bundle;
  buyer: Person;
  /** The oldest message comes first. */
  messages: Message[];
  /** These people put the conversation back among the unread ones. */
  markedUnread: Set<Person>;
  /** These people deleted the conversation for themselves. */
  left: Set<Person>;
  /** The transport that one of the two asked for, as the API sends it. */
  transportationRequest?: Record<string, unknown>;
}

export const partnersOf = ({ buyer, bundle }: Conversation) => [buyer, bundle.seller];

export function isUnread(conversation: Conversation, reader: Person) {
  const last = conversation.messages.at(-1);
  const isNews = last !== undefined && last.sender !== reader && !last.seen;
  return isNews || conversation.markedUnread.has(reader);
}

export class Conversations extends Collection<Conversation> {
  /** Gives the conversation in which a buyer and a seller talk about a bundle, and begins it if they haven't yet. */
  about(bundle: Bundle, buyer: Person): Conversation {
    const begun = [...this.values()].find(
      (each) => each.bundle === bundle && each.buyer === buyer && each.left.size === 0,
    );
    const empty = { messages: [], markedUnread: new Set<Person>(), left: new Set<Person>() };
    return begun ?? this.add({ bundle, buyer, ...empty });
  }

  /** Gives what a person sees in the inbox, the latest first. */
  of(person: Person): Conversation[] {
    const latest = ({ messages }: Conversation) => messages.at(-1)?.sentAt.getTime() ?? 0;
    return [...this.values()]
      .filter((each) => partnersOf(each).includes(person) && !each.left.has(person))
      .sort((a, b) => latest(b) - latest(a));
  }

  unreadOf(person: Person): number {
    return this.of(person).filter((each) => isUnread(each, person)).length;
  }
}

/** Adds a message, and tells those who listen that there is one. */
export function say(
  world: World,
  conversation: Conversation,
  sender: Person,
  happening: Happening,
): Message {
  const { messages } = conversation;
  const id = `${conversation.id}${String(messages.length + 1).padStart(4, "0")}`;
  // No two of a conversation have the same time, so that "all after this one" misses none.
  const afterLast = (messages.at(-1)?.sentAt.getTime() ?? 0) + 1;
  const sentAt = new Date(Math.max(world.clock.now().getTime(), afterLast));
  const message = { ...happening, id, sender, sentAt, seen: false };
  messages.push(message);
  if (sender === conversation.buyer) sender.isBuyer = true;
  world.tell(channelOfConversation(conversation), "notify-conversation", {});
  world.events.emit("said", conversation, message);
  for (const person of partnersOf(conversation).filter((partner) => partner !== sender))
    countUnread(world, conversation, person);
  return message;
}

/** The reader has seen everything up to now. */
export function markSeen(world: World, conversation: Conversation, reader: Person) {
  const wasUnread = isUnread(conversation, reader);
  conversation.markedUnread.delete(reader);
  for (const message of conversation.messages) if (message.sender !== reader) message.seen = true;
  if (wasUnread) countUnread(world, conversation, reader);
}

export function markUnread(world: World, conversation: Conversation, reader: Person) {
  conversation.markedUnread.add(reader);
  countUnread(world, conversation, reader);
}

/** One of the two wants to hear no more of it. */
export function leave(world: World, conversation: Conversation, person: Person) {
  conversation.left.add(person);
  world.tell(channelOfConversation(conversation), "terminate-conversation", {});
  if (isUnread(conversation, person)) countUnread(world, conversation, person);
}

function countUnread(world: World, { id: conversationId }: Conversation, person: Person) {
  const unreadConversations = world.conversations.unreadOf(person);
  world.tell(channelOfPerson(person), "notify-user", { unreadConversations, conversationId });
}
