import { of, oneOf, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** The texts of the marketplace are written in one of these. */
const textLanguage = () => oneOf(["en", "el", "bg", "unknown"], { unknown: "unknown" });

export class Translation extends record({ text: text(), lang: textLanguage() }) {
  get languageInitial(): string {
    return this.lang;
  }
}

/** The machine translation of one text of a listing, a profile, a message or a refund request. */
export class Translations extends record({
  property: text(),
  originalLanguage: textLanguage(),
  translation: of(() => Translation),
}) {}
