import type { Language, Text } from "../http/language.ts";

/** People write in one language. */
export interface Writing {
  text: string;
  language: Language;
  /** The translations, as far as they are known. */
  translations?: Text;
}

/** A text that the marketplace can translate, as written by someone who speaks this language. */
export const written = (translations: Text, language: Language): Writing => ({
  text: translations[language],
  language,
  translations,
});

/** Somebody typed this text. */
export function typed(text: string): Writing {
  if (/\p{Script=Greek}/u.test(text)) return { text, language: "el" };
  if (/\p{Script=Cyrillic}/u.test(text)) return { text, language: "bg" };
  return { text, language: "en" };
}

/** The text in the reader's language, unless it is unknown or the one that he sees already. */
export const translationFor = (reader: Language, { language, translations }: Writing) =>
  language === reader ? undefined : translations?.[reader];
