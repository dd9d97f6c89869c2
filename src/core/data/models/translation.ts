import { of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { textLanguage } from "./language";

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
