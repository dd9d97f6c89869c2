import type { Text } from "../../http/language.ts";
import type { Category } from "../categories.ts";
import type { Good } from "./goods.ts";

/** Sentences from which the descriptions are put together, by category. */
// biome-ignore format: a line for each sentence
const talk: Record<string, Text[]> = {
  "100": [
    { en: "Service book and both keys are there.", el: "Υπάρχουν βιβλίο σέρβις και τα δύο κλειδιά.", bg: "Има сервизна книжка и двата ключа." },
    { en: "Always kept under cover, no accidents.", el: "Πάντα σε σκεπαστό χώρο, χωρίς ατύχημα.", bg: "Винаги под навес, без катастрофи." },
    { en: "You are welcome to have it checked at your own garage.", el: "Δεκτός κάθε έλεγχος στο συνεργείο σας.", bg: "Можете да го проверите във ваш сервиз." },
  ],
  "150": [
    { en: "Kept under cover every winter.", el: "Κάθε χειμώνα σε σκεπαστό χώρο.", bg: "Всяка зима е под навес." },
    { en: "You are welcome to try it on the water.", el: "Μπορείτε να το δοκιμάσετε στο νερό.", bg: "Може да се изпробва във водата." },
  ],
  "300": [
    { en: "Works without a fault, in its original box.", el: "Λειτουργεί άψογα, στο αρχικό του κουτί.", bg: "Работи безупречно, в оригиналната кутия." },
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
    { en: "It turned out not to be my size.", el: "Τελικά δεν είναι στο νούμερό μου.", bg: "Оказа се, че не е моят размер." },
  ],
  "900": [
    { en: "Quiet street, near the bus and a school.", el: "Σε ήσυχο δρόμο, κοντά σε στάση και σχολείο.", bg: "На тиха улица, близо до спирка и училище." },
    { en: "Viewings in the afternoon, by appointment.", el: "Επισκέψεις τα απογεύματα, κατόπιν ραντεβού.", bg: "Огледи следобед, с предварителна уговорка." },
  ],
  "1000": [
    { en: "Ten years of experience and references.", el: "Δεκαετής εμπειρία και συστάσεις.", bg: "Десет години опит и препоръки." },
    { en: "Write to me and we'll find a time.", el: "Στείλτε μου μήνυμα για να κανονίσουμε.", bg: "Пишете ми, за да се уговорим." },
  ],
  "1010": [
    { en: "Small team, steady hours.", el: "Μικρή ομάδα, σταθερό ωράριο.", bg: "Малък екип, постоянно работно време." },
    { en: "Write a few words about yourself.", el: "Γράψτε μας λίγα λόγια για εσάς.", bg: "Напишете няколко думи за себе си." },
  ],
  "1100": [
    { en: "Gentle and used to children.", el: "Ήρεμος χαρακτήρας, με αγάπη για τα παιδιά.", bg: "Кротък нрав, свикнал с деца." },
    { en: "Only for people who have time.", el: "Μόνο για ανθρώπους που έχουν χρόνο.", bg: "Само за хора, които имат време." },
  ],
};

// biome-ignore format: a line for each sentence
const general: Text[] = [
  { en: "In very good condition.", el: "Σε πολύ καλή κατάσταση.", bg: "В много добро състояние." },
  { en: "Hardly used.", el: "Ελάχιστα χρησιμοποιημένο.", bg: "Почти неизползвано." },
  { en: "The price is for quick sale.", el: "Η τιμή είναι για γρήγορη πώληση.", bg: "Цената е за бърза продажба." },
  { en: "Write to me for more photos.", el: "Στείλτε μήνυμα για περισσότερες φωτογραφίες.", bg: "Пишете за още снимки." },
];

/** Puts each sentence together with the next. */
const pairs = (sentences: Text[]) =>
  sentences.map((one, index): Text => {
    const next = sentences[(index + 1) % sentences.length] ?? one;
    return { en: `${one.en} ${next.en}`, el: `${one.el} ${next.el}`, bg: `${one.bg} ${next.bg}` };
  });

const generalDescriptions = pairs(general);
const descriptions = new Map(Object.entries(talk).map(([id, sentences]) => [id, pairs(sentences)]));
// Nobody wears a suitcase, and an aquarium isn't used to children.
for (const id of ["540", "550", "1130"]) descriptions.set(id, generalDescriptions);

/** Gives the descriptions of the nearest category that has its own. What costs nothing has no good price. */
export function descriptionsFor({ price }: Good, { lineage }: Category): Text[] {
  const known = lineage.findLast(({ id }) => descriptions.has(id));
  const all = descriptions.get(known?.id ?? "") ?? generalDescriptions;
  return price ? all : all.filter(({ en }) => !en.includes("price"));
}
