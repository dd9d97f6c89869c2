import type { Dice } from "./dice.ts";
import { type Place, places } from "./places.ts";
import type { SiteCode } from "./site_code.ts";

export interface Person {
  id: string;
  name: string;
  email: string | undefined;
  /** Absent for people who only sign in through another service. */
  password: string | undefined;
  confirmed: boolean;
  blockedUntil: Date | undefined;
  /** Path of the picture under the site's address. */
  avatar: string | undefined;
  place: Place | undefined;
  bio: string | undefined;
  phone: string | undefined;
  createdAt: Date;
  lastSeenAt: Date;
  superSeller: boolean;
  isSeller: boolean;
  isBuyer: boolean;
  supportsGoodCause: boolean;
  hasTwoFactor: boolean;
  vacationUntil: Date | undefined;
  rating: number;
  reviewCount: number;
  responseRate: number;
  responseSeconds: number;
  follows: Set<string>;
  blocks: Set<string>;
  /** Ids of listings, the latest last. */
  favorites: Set<string>;
  pushTokens: Set<string>;
}

export const password = "zarnel123";

interface DemoAccount {
  email: string;
  note: string;
  person?: Partial<Person>;
}

/** The same on every country site. */
export const demoAccounts: DemoAccount[] = [
  {
    email: "maria@zarnel.test",
    note: "buys and sells, two-factor set up",
    person: { superSeller: true, isSeller: true, isBuyer: true, hasTwoFactor: true },
  },
  { email: "nikos@zarnel.test", note: "sells, no two-factor yet", person: { isSeller: true } },
  { email: "eleni@zarnel.test", note: "just registered, nothing bought or sold" },
  { email: "captcha@zarnel.test", note: "has to pass the captcha first" },
  { email: "unconfirmed@zarnel.test", note: "hasn't confirmed the address yet", person: { confirmed: false } },
  {
    email: "social@zarnel.test",
    note: "signs in with Google only, has no password",
    person: { password: undefined },
  },
  {
    email: "blocked@zarnel.test",
    note: "is blocked",
    person: { blockedUntil: new Date(Date.now() + 14 * 24 * 3600_000) },
  },
];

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
  "woman-curly-hair-medium-light", "man-beard-medium-light", "woman-blonde-hair-light", "man-medium-light",
  "woman-medium-light", "man-curly-hair-medium", "woman-red-hair-light", "man-red-hair-light",
  "older-person-light", "man-bald-medium", "woman-dark", "man-white-hair-light",
];

const day = 24 * 3600_000;

export function makePeople(site: SiteCode, firstId: number, dice: Dice): Person[] {
  return names[site].map((name, index) => {
    const account = demoAccounts[index];
    const hasHistory = !account || account.person?.isSeller;
    const createdAt = new Date(Date.now() - dice.between(40, 2400) * day);
    return {
      id: String(firstId + index),
      name,
      email: account?.email ?? `person${index}@zarnel.test`,
      password,
      confirmed: true,
      blockedUntil: undefined,
      avatar: index % 5 === 4 ? undefined : `/pictures/faces/${faces[index % faces.length]}.png`,
      place: dice.pick(places[site]),
      bio: undefined,
      phone: undefined,
      createdAt: hasHistory ? createdAt : new Date(Date.now() - 2 * day),
      lastSeenAt: new Date(Date.now() - dice.between(1, 4000) * 60_000),
      superSeller: !account && dice.happens(0.2),
      isSeller: !account,
      isBuyer: !account,
      supportsGoodCause: dice.happens(0.15),
      hasTwoFactor: false,
      vacationUntil: undefined,
      rating: dice.between(38, 50) / 10,
      reviewCount: hasHistory ? dice.between(0, 90) : 0,
      responseRate: dice.between(70, 100) / 100,
      responseSeconds: dice.between(5, 600) * 60,
      follows: new Set<string>(),
      blocks: new Set<string>(),
      favorites: new Set<string>(),
      pushTokens: new Set<string>(),
      ...account?.person,
    };
  });
}
