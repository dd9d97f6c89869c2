import en from "../../../assets/translations/en.json";
import { groupThousands } from "./group_thousands";
import type { Language } from "./languages";

export { type Language, languages } from "./languages";

export type TextKey = keyof typeof en;
/** Keys of texts that depend on a count: the file holds KEY_one and KEY_other. */
type PluralKey = {
  [K in TextKey]: K extends `${infer Stem}_one`
    ? `${Stem}_other` extends TextKey
      ? Stem
      : never
    : never;
}[TextKey];

/** A key written in the source must exist; one that is only known at run time, such as a server's message, passes. */
export type Key<K extends string, Known extends string> = K extends Known
  ? K
  : Record<never, never> extends Record<K, unknown>
    ? K
    : Known;

type Value = string | number;

export interface TextValues {
  /** These fill {0}, {1}, … */
  args?: readonly Value[];
  /** These fill {name}. */
  namedArgs?: Readonly<Record<string, Value>>;
}

type Texts = Record<TextKey, string>;

// English is the master: a key that another language lacks is a type error here.
const load: Record<Language, () => Promise<Texts>> = {
  en: async () => en,
  el: async () => (await import("../../../assets/translations/el.json")).default,
  bg: async () => (await import("../../../assets/translations/bg.json")).default,
};

let texts: Texts = en;
let current: Language = "en";
let wanted: Language = "en";

export const language = () => current;

/** Fetches the texts of a language, which stays as it is. */
export async function loadTexts(of: Language): Promise<void> {
  await load[of]();
}

/** Resolves when the texts are there. Until then, and when they can't be loaded, the language stays as it was. */
export async function setLanguage(next: Language): Promise<void> {
  wanted = next;
  const loaded = await load[next]();
  if (wanted !== next) return;
  texts = loaded;
  current = next;
}

/** Whether a text is the key of one of ours; a message from outside may be either. */
export const isKey = (text: string): text is TextKey => Object.hasOwn(texts, text);

/** Gives the text of a key in the current language. An unknown key is its own text. */
export function lookup<K extends string>(key: Key<K, TextKey>, values?: TextValues): string {
  return find(key, values, String);
}

/** Like `lookup`, for texts with markup: the values are shown as they are, whatever they contain. */
export function lookupHtml<K extends string>(key: Key<K, TextKey>, values?: TextValues): string {
  return find(key, values, escapeHtml);
}

/**
 * Gives the form of a text that fits the count, which fills {count} unless `namedArgs` gives it in another
 * format.
 */
export function lookupPlural<K extends string>(
  key: Key<K, PluralKey>,
  count: number,
  values?: TextValues,
): string {
  // One rule serves all three languages.
  const form = `${key}_${count === 1 ? "one" : "other"}`;
  return form in texts
    ? find(
        form,
        { ...values, namedArgs: { count: groupThousands(count), ...values?.namedArgs } },
        String,
      )
    : key;
}

function find(
  key: string,
  { args, namedArgs }: TextValues = {},
  show: (value: string) => string,
): string {
  if (!isKey(key)) return key;
  return texts[key].replace(/\{(\w+)\}/g, (_, name: string) => {
    const value = /^\d/.test(name) ? args?.[Number(name)] : namedArgs?.[name];
    return value === undefined ? "" : show(String(value));
  });
}

const entities: Record<string, string> = {
  "&": "&amp;",
  "<": "&lt;",
  ">": "&gt;",
  '"': "&quot;",
  "'": "&#39;",
};

const escapeHtml = (text: string) =>
  text.replace(/[&<>"']/g, (character) => entities[character] ?? character);
