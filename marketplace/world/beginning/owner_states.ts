import type { Clock } from "../clock.ts";
import type { Listing } from "../listings.ts";

/** Each state in which an owner can find a listing. */
export const makeOwnerStates = (clock: Clock): Partial<Listing>[] => [
  { expiresAt: clock.in({ hours: 92 }) },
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
];
