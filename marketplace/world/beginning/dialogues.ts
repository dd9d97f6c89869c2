import type { Text } from "../../http/language.ts";

/** What buyers and sellers write, the buyer first. */
// biome-ignore format: a line for each sentence
export const dialogues: Text[][] = [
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
    { en: "Do you also send it by courier?", el: "Το στέλνετε και με κούριερ;", bg: "Изпращате ли и с куриер?" },
    { en: "Yes, I can bring it to the courier tomorrow morning.", el: "Ναι, μπορώ να το δώσω στο κούριερ αύριο το πρωί.", bg: "Да, мога да го дам на куриера утре сутрин." },
    { en: "Perfect, thank you very much!", el: "Τέλεια, ευχαριστώ πολύ!", bg: "Чудесно, много благодаря!" },
    { en: "You are welcome. I'll wrap it well.", el: "Παρακαλώ. Θα το συσκευάσω καλά.", bg: "Моля. Ще го опаковам добре." },
  ],
  [
    { en: "Hi! Could you send me one more photo of the back?", el: "Γεια! Μπορείτε να μου στείλετε άλλη μία φωτογραφία από πίσω;", bg: "Здравейте! Може ли още една снимка отзад?" },
  ],
];
