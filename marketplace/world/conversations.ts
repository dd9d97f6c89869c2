import type { Text } from "../http/language.ts";
import type { Dice } from "./dice.ts";
import type { Listing } from "./listings.ts";
import type { Person } from "./people.ts";

/** One or several listings of a seller that a conversation, an offer or an order is about. */
export interface Bundle {
  id: string;
  seller: Person;
  listings: [Listing, ...Listing[]];
}

export interface Message {
  id: string;
  /** The API's word for the kind of message: "text", "image", "bid", … */
  type: string;
  /** As the API sends it. */
  body: unknown;
  sender: Person;
  sentAt: Date;
  translations: Text | undefined;
  seen: boolean;
}

export interface Conversation {
  id: string;
  bundle: Bundle;
  buyer: Person;
  /** The oldest first. */
  messages: Message[];
  /** Those who put it back among the unread ones. */
  markedUnread: Set<Person>;
  /** Those who deleted it for themselves. */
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

/** What buyers and sellers write, the buyer first. */
// biome-ignore format: a line for each sentence
const dialogues: Text[][] = [
  [
    { en: "Good evening! Is it still available?", el: "Καλησπέρα! Είναι ακόμα διαθέσιμο;", bg: "Добър вечер! Още ли се продава?" },
    { en: "Good evening, yes it is.", el: "Καλησπέρα σας, ναι, είναι.", bg: "Добър вечер, да." },
    { en: "Could I see it tomorrow after six?", el: "Μπορώ να το δω αύριο μετά τις έξι;", bg: "Може ли да го видя утре след шест?" },
  ],
  [
    { en: "Hello, what is your last price?", el: "Γεια σας, ποια είναι η τελευταία τιμή;", bg: "Здравейте, каква е последната цена?" },
    { en: "I can take off 10 % if you collect it today.", el: "Κάνω 10% έκπτωση αν το πάρετε σήμερα.", bg: "Мога да сваля 10 %, ако го вземете днес." },
  ],
  [
    { en: "Do you also send it by courier?", el: "Το στέλνετε και με courier;", bg: "Изпращате ли и с куриер?" },
    { en: "Yes, I can bring it to the courier tomorrow morning.", el: "Ναι, μπορώ να το δώσω στο courier αύριο το πρωί.", bg: "Да, мога да го дам на куриера утре сутрин." },
    { en: "Perfect, thank you very much!", el: "Τέλεια, ευχαριστώ πολύ!", bg: "Чудесно, много благодаря!" },
    { en: "You are welcome. I'll wrap it well.", el: "Παρακαλώ. Θα το συσκευάσω καλά.", bg: "Моля. Ще го опаковам добре." },
  ],
  [
    { en: "Hi! Could you send me one more photo of the back?", el: "Γεια! Μπορείτε να μου στείλετε άλλη μία φωτογραφία από πίσω;", bg: "Здравейте! Може ли още една снимка отзад?" },
  ],
];

const hour = 3600_000;

/** A conversation that took place before the world began. */
export function makeDialogue(id: string, bundle: Bundle, buyer: Person, dice: Dice): Conversation {
  const texts = dice.pick(dialogues);
  const begin = Date.now() - dice.between(5, 400) * hour;
  const language = bundle.listings[0].language;
  return {
    id,
    bundle,
    buyer,
    markedUnread: new Set(),
    left: new Set(),
    messages: texts.map((text, index) => ({
      id: `${id}${String(index + 1).padStart(4, "0")}`,
      type: "text",
      body: text[language],
      sender: index % 2 === 0 ? buyer : bundle.seller,
      sentAt: new Date(begin + index * 0.7 * hour),
      translations: text,
      seen: index < texts.length - 1 || dice.happens(0.5),
    })),
  };
}
