import type { Text } from "../../http/language.ts";
import type { Category } from "../categories.ts";

/** Sentences from which the descriptions are put together, by top-level category. */
// biome-ignore format: a line for each sentence
const talk: Record<string, Text[]> = {
  "100": [
    { en: "Service book and both keys are there.", el: "Υπάρχουν βιβλίο σέρβις και τα δύο κλειδιά.", bg: "Има сервизна книжка и двата ключа." },
    { en: "Always kept under cover, no accidents.", el: "Πάντα σε σκεπαστό χώρο, χωρίς ατύχημα.", bg: "Винаги под навес, без катастрофи." },
    { en: "You are welcome to have it checked at your own garage.", el: "Δεκτός κάθε έλεγχος στο συνεργείο σας.", bg: "Можете да го проверите във ваш сервиз." },
  ],
  "300": [
    { en: "Works without a fault, with its original box and charger.", el: "Λειτουργεί άψογα, με το αρχικό κουτί και τον φορτιστή.", bg: "Работи безупречно, с оригиналната кутия и зарядно." },
    { en: "A few light scratches, see the photos.", el: "Έχει ελάχιστες γρατζουνιές, φαίνονται στις φωτογραφίες.", bg: "Има няколко леки драскотини, вижте снимките." },
    { en: "I bought a newer one, that's why I'm selling.", el: "Πωλείται λόγω αναβάθμισης.", bg: "Продавам, защото си купих по-нов." },
  ],
  "400": [
    { en: "From a home without smokers or pets.", el: "Από σπίτι χωρίς καπνιστές και κατοικίδια.", bg: "От дом без пушачи и домашни любимци." },
    { en: "We are moving house and have no room for it.", el: "Πωλείται λόγω μετακόμισης.", bg: "Продава се заради преместване." },
    { en: "Exact measurements on request.", el: "Στέλνω ακριβείς διαστάσεις σε όποιον ενδιαφέρεται.", bg: "Изпращам точните размери при интерес." },
  ],
  "500": [
    { en: "Freshly cleaned and ready to wear.", el: "Καθαρισμένο και έτοιμο για χρήση.", bg: "Почистено и готово за носене." },
    { en: "No marks, no repairs.", el: "Χωρίς φθορές και επιδιορθώσεις.", bg: "Без забележки и поправки." },
    { en: "It doesn't fit me any more.", el: "Δεν μου κάνει πια.", bg: "Вече не ми става." },
  ],
  "900": [
    { en: "Quiet street, near the bus and a school.", el: "Σε ήσυχο δρόμο, κοντά σε στάση και σχολείο.", bg: "На тиха улица, близо до спирка и училище." },
    { en: "Viewings in the afternoon, by appointment.", el: "Επισκέψεις τα απογεύματα, κατόπιν ραντεβού.", bg: "Огледи следобед, с предварителна уговорка." },
  ],
  "1000": [
    { en: "Ten years of experience and references.", el: "Δεκαετής εμπειρία και συστάσεις.", bg: "Десет години опит и препоръки." },
    { en: "Write to me and we'll find a time.", el: "Στείλτε μου μήνυμα για να κανονίσουμε.", bg: "Пишете ми, за да се уговорим." },
  ],
};

// biome-ignore format: a line for each sentence
const general: Text[] = [
  { en: "In very good condition.", el: "Σε πολύ καλή κατάσταση.", bg: "В много добро състояние." },
  { en: "Hardly used.", el: "Ελάχιστα χρησιμοποιημένο.", bg: "Почти неизползвано." },
  { en: "The price is for quick sale.", el: "Η τιμή είναι για γρήγορη πώληση.", bg: "Цената е за бърза продажба." },
  { en: "Write to me for more photos.", el: "Στείλτε μήνυμα για περισσότερες φωτογραφίες.", bg: "Пишете за още снимки." },
];

/** Each sentence together with the next. */
const pairs = (sentences: Text[]) =>
  sentences.map((one, index): Text => {
    const next = sentences[(index + 1) % sentences.length] ?? one;
    return { en: `${one.en} ${next.en}`, el: `${one.el} ${next.el}`, bg: `${one.bg} ${next.bg}` };
  });

const generalDescriptions = pairs(general);
const descriptions = new Map(Object.entries(talk).map(([id, sentences]) => [id, pairs(sentences)]));

export const descriptionsFor = ({ lineage: [root] }: Category) =>
  descriptions.get(root?.id ?? "") ?? generalDescriptions;
