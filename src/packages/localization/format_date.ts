// The bundler keeps all of a package's index file, so these come by their own names.
import { format } from "date-fns/format";
import { bg } from "date-fns/locale/bg";
import { el } from "date-fns/locale/el";
import { enGB } from "date-fns/locale/en-GB";
import { type Language, language } from "./localization";

const locales = { en: enGB, el, bg };

/** Writes a date in the words of a language, by default the current one: `formatDate(date, "d MMMM yyyy")`. */
export function formatDate(date: Date, pattern: string, locale: Language = language()): string {
  return format(date, pattern, { locale: locales[locale] });
}

/** Writes "2 January 2027", in the current language. */
export const dateInWords = (date: Date) => formatDate(date, "d MMMM yyyy");
