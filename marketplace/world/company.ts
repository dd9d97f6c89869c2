import type { Text } from "../http/language.ts";
import type { Conversation, Message } from "./conversations.ts";
import { say } from "./conversations.ts";
import { keepDealing } from "./dealing_company.ts";
import { conclude, listedPrice, type Offer, offer } from "./offers.ts";
import type { Person } from "./people.ts";
import type { World } from "./world.ts";
import { written } from "./writing.ts";

/** How long people think before they answer. */
const thinking = { seconds: 3 };

// biome-ignore format: a line for each sentence
const sellersSay: Text[] = [
  { en: "Hello! Yes, it is still available.", el: "Γεια σας! Ναι, είναι ακόμα διαθέσιμο.", bg: "Здравейте! Да, още се продава." },
  { en: "Make me an offer and we'll find a price.", el: "Κάντε μου μια προσφορά και θα βρούμε μια τιμή.", bg: "Направете оферта и ще се разберем за цената." },
  { en: "I can bring it to the courier tomorrow.", el: "Μπορώ να το δώσω στο κούριερ αύριο.", bg: "Мога да го дам на куриера утре." },
  { en: "Tell me if you'd like to know anything else.", el: "Πείτε μου αν θέλετε να μάθετε κάτι άλλο.", bg: "Кажете, ако искате да знаете още нещо." },
];

// biome-ignore format: a line for each sentence
const buyersSay: Text[] = [
  { en: "Thank you for the quick answer!", el: "Ευχαριστώ για τη γρήγορη απάντηση!", bg: "Благодаря за бързия отговор!" },
  { en: "Could you take a little off the price?", el: "Μπορείτε να κατεβάσετε λίγο την τιμή;", bg: "Може ли малка отстъпка?" },
  { en: "All right, I'll think about it until tonight.", el: "Εντάξει, θα το σκεφτώ μέχρι το βράδυ.", bg: "Добре, ще помисля до довечера." },
];

const isGone: Text = {
  en: "I'm sorry, somebody else has just bought it.",
  el: "Λυπάμαι, μόλις το αγόρασε κάποιος άλλος.",
  bg: "Съжалявам, току-що го купи друг.",
};

/** Lets those who are away from the app answer for themselves, so that nobody talks to the wall. */
export function keepCompany(world: World, isAway: (person: Person) => boolean) {
  world.events.on("said", (conversation: Conversation, message: Message) => {
    const { buyer, bundle } = conversation;
    const other = message.sender === buyer ? bundle.seller : buyer;
    if (!isAway(other) || isAway(message.sender)) return;
    world.clock.at(world.clock.in(thinking), () => {
      // Whoever writes several messages in a row gets one answer.
      if (conversation.messages.at(-1) === message && conversation.left.size === 0)
        answer(world, conversation, message, other);
    });
  });
  keepDealing(world, isAway);
}

function answer(world: World, conversation: Conversation, message: Message, person: Person) {
  for (const each of conversation.messages) each.seen = true;
  if (person === conversation.bundle.seller && isForSomebodyElse(world, conversation)) {
    if (message.kind === "offer") conclude(world, message.offer, person, "rejected");
    say(world, conversation, person, { kind: "text", text: written(isGone, person.language) });
  } else if (message.kind === "offer" && message.offer.status === "pending") {
    haggle(world, message.offer, person);
  } else if (message.kind !== "order" && message.kind !== "offer") {
    const sentences = person === conversation.buyer ? buyersSay : sellersSay;
    const said = conversation.messages.filter(({ sender }) => sender === person).length;
    const text = written(sentences[said % sentences.length] as Text, person.language);
    say(world, conversation, person, { kind: "text", text });
  }
}

const isForSomebodyElse = ({ orders }: World, { buyer, bundle: { listings } }: Conversation) =>
  !orders.activeOf(buyer, listings) && listings.some((listing) => orders.isPromised(listing));

/** People agree to a tenth less, talk about a third less, and decline the rest. */
function haggle(world: World, made: Offer, person: Person) {
  const { conversation, amount, by } = made;
  const price = listedPrice(conversation.bundle);
  // Nobody asks for more than he has asked for before.
  const own = [...world.offers.values()].filter(
    (each) => each.conversation === conversation && each.by === person,
  );
  const asked = Math.min(price, ...own.map((each) => each.amount));
  const isEnough = amount >= Math.min(asked, price * 0.9);
  if (by !== conversation.buyer || isEnough) conclude(world, made, person, "accepted");
  else if (amount < price * 0.65) conclude(world, made, person, "rejected");
  else
    offer(world, conversation, person, Math.min(asked, Math.round((asked + amount) / 200) * 100));
}
