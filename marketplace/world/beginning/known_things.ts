import type { Clock } from "../clock.ts";
import type { Listing } from "../listings.ts";

interface KnownThing extends Partial<Omit<Listing, "title" | "photos">> {
  /** The beginning of a good's English title. */
  title: string;
  /** How long ago it was put up. */
  hours: number;
  photos?: number;
}

/**
 * What some sellers of each site offer: the two demo accounts, a neighbour of the first, and somebody far away.
 * Whoever tries the app and all tests find these, whatever else is for sale.
 */
export const knownThings = (clock: Clock): KnownThing[][] => [
  [
    { title: "Framed oil painting", hours: 13, photos: 1 },
    { title: "Leather boots", hours: 69 },
    { title: "Car radio", hours: 75 },
    { title: "Desktop computer", hours: 176 },
    { title: "Camper van", hours: 422 },
    { title: "Two-seat canoe", hours: 944 },
    { title: "Laptop 14''", hours: 1013 },
    ...inEachState(clock, [
      "Scooter 125",
      "Cast-iron pan",
      "Judo suit",
      "Boat 5.2 m",
      "Twelve crystal",
      "Tennis racket",
      "Four 17-inch",
      "Toolbox",
      "Mountain bike 29''",
    ]),
    { title: "Office chair", hours: 1030 },
  ],
  [
    { title: "Electric scooter", hours: 20, boostedUntil: clock.in({ days: 59 }) },
    { title: "Smartwatch", hours: 56 },
    { title: "Puzzle of 1,000", hours: 71 },
    { title: "Tent for three", hours: 147 },
    { title: "Straw hat", hours: 196 },
    { title: "Cookery book", hours: 212, allowsBids: false },
    { title: "Collection of 40 CDs", hours: 375, boostedUntil: clock.in({ days: 44 }) },
    { title: "Monstera", hours: 401 },
    { title: "Porcelain tea set", hours: 450 },
    { title: "Tennis racket", hours: 493 },
    { title: "Mechanical keyboard", hours: 548 },
    { title: "Mirrorless camera", hours: 889 },
    { title: "Full-face helmet", hours: 927 },
    { title: "Hiking boots", hours: 939 },
    ...inEachState(clock, [
      "Car radio",
      "Aluminium ladder",
      "Snowboard",
      "Cactus collection",
      "Android phone",
      "Skateboard",
      "Silk evening dress",
      "Smart TV",
      "Large teddy bear",
    ]),
  ],
  [
    { title: "Kite", hours: 30, photos: 4 },
    { title: "Motorcycle 650", hours: 2, photos: 3, boostedUntil: clock.in({ days: 60 }) },
    { title: "Games console", hours: 500, photos: 4, status: "sold" },
  ],
  [{ title: "Boxing gloves", hours: 10, photos: 1, canMail: false }],
];

/** Gives each of these things one of the states in which an owner can find a listing. */
const inEachState = (clock: Clock, titles: string[]): KnownThing[] =>
  ownerStates(clock).map((state, index) => ({
    title: String(titles[index]),
    hours: 1000 - 110 * index,
    ...state,
  }));

const ownerStates = (clock: Clock): Partial<KnownThing>[] => [
  { status: "pending" },
  { status: "hidden" },
  {
    status: "paused",
    ruling: {
      reason: "incorrect_category",
      label: { en: "wrong category", el: "λάθος κατηγορία", bg: "грешна категория" },
    },
  },
  {
    status: "paused",
    ruling: {
      reason: "contact_details",
      label: {
        en: "the description contains contact details",
        el: "η περιγραφή περιέχει στοιχεία επικοινωνίας",
        bg: "описанието съдържа данни за контакт",
      },
      resolution: {
        en: "Remove the phone number from the description.",
        el: "Αφαιρέστε τον αριθμό τηλεφώνου από την περιγραφή.",
        bg: "Премахнете телефонния номер от описанието.",
      },
    },
  },
  {
    status: "paused",
    ruling: {
      reason: "other",
      label: { en: "Other", el: "Άλλο", bg: "Друго" },
      comment: {
        en: "Please add a photo of the label.",
        el: "Προσθέστε μια φωτογραφία της ετικέτας.",
        bg: "Добавете снимка на етикета.",
      },
    },
  },
  { status: "frozen" },
  { status: "expired", expiresAt: clock.ago({ hours: 30 }) },
  { status: "sold" },
  { expiresAt: clock.in({ hours: 92 }) },
];
