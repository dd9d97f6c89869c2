import type { Text } from "../../http/language.ts";
import type { Clock } from "../clock.ts";
import { newPerson, type Person } from "../people.ts";
import type { Site } from "../site.ts";
import type { SiteCode } from "../site_code.ts";
import { written } from "../writing.ts";
import type { Dice } from "./dice.ts";

export const password = "zarnel123";

interface DemoAccount {
  /** Left out for somebody who signed up through another service and kept the address private. */
  email: string | undefined;
  note: string;
  person?: Partial<Person>;
  isBlocked?: boolean;
}

export const demoAccounts: DemoAccount[] = [
  {
    email: "maria@zarnel.test",
    note: "buys and sells, two-factor set up",
    person: { superSeller: true, isSeller: true, isBuyer: true, hasTwoFactor: true },
  },
  { email: "nikos@zarnel.test", note: "sells, no two-factor yet", person: { isSeller: true } },
  { email: "eleni@zarnel.test", note: "just registered, nothing bought or sold" },
  { email: "captcha@zarnel.test", note: "has to pass the captcha first" },
  {
    email: "unconfirmed@zarnel.test",
    note: "hasn't confirmed the address yet",
    person: { confirmed: false },
  },
  {
    email: "social@zarnel.test",
    note: "has no password, signs in with Google, Facebook or Microsoft",
    person: { password: undefined },
  },
  {
    email: undefined,
    note: "has no e-mail address, signs in with Facebook only",
    person: { password: undefined, confirmed: false },
  },
  {
    email: "blocked@zarnel.test",
    note: "is blocked",
    isBlocked: true,
  },
  {
    email: "collector@zarnel.test",
    note: "keeps 1,000 favourites and 1,000 saved searches",
    person: { isSeller: true },
  },
];

// biome-ignore format: lists of words
const names: Record<SiteCode, string[]> = {
  gr: [
    "Μαρία Παπαδοπούλου", "Νίκος Γεωργίου", "Ελένη Δημητρίου", "Κώστας Αντωνίου", "Σοφία Νικολάου", "Γιώργος Βλάχος",
    "Κατερίνα Λάμπρου", "Δημήτρης Κωστόπουλος", "Άννα Μακρή", "Πέτρος Ιωάννου", "Ιωάννα Ράπτη", "Στέλιος Καραγιάννης",
    "Δέσποινα Χατζή", "Αλέξανδρος Ζέρβας", "Χριστίνα Μαυρίδου", "Θανάσης Οικονόμου", "Βασιλική Σταύρου", "Μιχάλης Πετρίδης",
    "Ειρήνη Κουτσού", "Σπύρος Αλεξίου", "Φωτεινή Βέργου", "Παναγιώτης Ρήγας", "Ζωή Καλογήρου", "Ανδρέας Φίλιππου",
  ],
  cy: [
    "Μαρία Χαραλάμπους", "Νίκος Κυριάκου", "Έλενα Σάββα", "Αντρέας Λοΐζου", "Στέλλα Μιχαήλ", "Χρίστος Παναγή",
    "Δέσπω Ευαγόρου", "Μάριος Θεοδώρου", "Ραφαέλα Κωνσταντίνου", "Πανίκος Ιακώβου", "Άντρη Στυλιανού", "Λούκας Πιερή",
    "Σκεύη Γεωργιάδου", "Σάββας Νεοφύτου", "Μυροφόρα Ζαχαρίου", "Γιάννης Ορφανίδης", "Ιφιγένεια Κλεάνθους", "Κυπρούλα Αγαθοκλέους",
    "Δάφνη Τοφαρή", "Ορέστης Χατζηπαύλου", "Νάταλι Πέτρου", "Ρένος Μελετίου", "Θέκλα Ηλία", "Ευγένιος Σωκράτους",
  ],
  bg: [
    "Мария Петрова", "Николай Георгиев", "Елена Димитрова", "Калин Антонов", "София Николова", "Георги Стоянов",
    "Катерина Илиева", "Димитър Костов", "Анна Маринова", "Петър Иванов", "Йоана Радева", "Стефан Каменов",
    "Десислава Христова", "Александър Желев", "Христина Маврова", "Атанас Тодоров", "Василена Стоева", "Михаил Петков",
    "Ирина Колева", "Спас Алексиев", "Силвия Върбанова", "Пламен Рачев", "Зорница Калчева", "Андрей Филипов",
  ],
};

const faces = [
  "woman-curly-hair-medium-light",
  "man-beard-medium-light",
  "woman-blonde-hair-light",
  "man-medium-light",
  "woman-medium-light",
  "man-curly-hair-medium",
  "woman-red-hair-light",
  "man-red-hair-light",
  "older-person-light",
  "man-bald-medium",
  "woman-dark",
  "man-white-hair-light",
];

const bios: Text[] = [
  {
    en: "I sell what my children have outgrown. Everything is clean and works.",
    el: "Πουλάω ό,τι δεν κάνει πια στα παιδιά μου. Όλα καθαρά και σε λειτουργία.",
    bg: "Продавам това, което децата ми са надраснали. Всичко е чисто и работи.",
  },
  {
    en: "Collector of old cameras and radios. I answer in the evenings.",
    el: "Συλλέκτης παλιών μηχανών και ραδιοφώνων. Απαντάω τα βράδια.",
    bg: "Колекционер на стари фотоапарати и радиа. Отговарям вечер.",
  },
  {
    en: "Fast delivery, honest descriptions.",
    el: "Γρήγορη αποστολή, ειλικρινείς περιγραφές.",
    bg: "Бърза доставка, честни описания.",
  },
];

/** These beginnings of mobile numbers lack two digits. */
const phones: Record<SiteCode, string> = {
  gr: "+3069412345",
  cy: "+357991234",
  bg: "+3598881234",
};

export function makePeople(site: Site, dice: Dice, clock: Clock): Omit<Person, "id">[] {
  const { code, language, places } = site;
  return names[code].map((name, index) => {
    const account = code === "gr" ? demoAccounts[index] : undefined;
    const hasHistory = !account || account.person?.isSeller;
    const person = newPerson(
      {
        language,
        name,
        email: account ? account.email : `${code}${index}@zarnel.test`,
        password,
        avatar: index % 5 === 4 ? undefined : `/pictures/faces/${faces[index % faces.length]}`,
        place: dice.pick(places),
        blockedUntil: account?.isBlocked ? clock.in({ days: 14 }) : undefined,
        lastSeenAt: clock.ago({ minutes: dice.between(1, 4000) }),
      },
      clock.now(),
    );
    if (hasHistory) {
      Object.assign(person, {
        createdAt: clock.ago({ days: dice.between(40, 2400) }),
        bio: dice.happens(0.5) ? written(dice.pick(bios), language) : undefined,
        phone: phones[code] + String(index).padStart(2, "0"),
        isSeller: true,
        isBuyer: true,
        superSeller: dice.happens(0.2),
        supportsGoodCause: dice.happens(0.15),
        rating: dice.between(38, 50) / 10,
        reviewCount: dice.between(0, 90),
        responseRate: dice.between(70, 100) / 100,
        responseSeconds: dice.between(5, 600) * 60,
      });
      person.superSeller &&= person.reviewCount >= 10;
    }
    return { ...person, ...account?.person };
  });
}
