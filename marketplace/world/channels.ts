import type { Conversation } from "./conversations.ts";
import type { Order } from "./orders.ts";
import type { Person } from "./people.ts";
import type { World } from "./world.ts";

/** The names of the realtime channels: their type, "-" and the id of what they are about. */
export const channelOfPerson = ({ id }: Person) => `private-user-${id}`;
export const channelOfConversation = ({ id }: Conversation) => `private-conversation-${id}`;
export const channelOfOrder = ({ id }: Order) => `private-escrow-order-${id}`;

/** All that a person may listen to. */
export const channelsOf = ({ conversations, orders }: World, person: Person) => [
  channelOfPerson(person),
  ...conversations.of(person).map(channelOfConversation),
  ...orders.of(person).map(channelOfOrder),
];
