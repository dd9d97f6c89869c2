import { subscribe } from "node:diagnostics_channel";
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { type Language, type Text, toldTexts } from "../../marketplace/http/language.ts";

interface Phrase {
  english: string;
  /** Fits the text with any values in it. */
  form: RegExp;
  /** Patterns of the texts in the other language. */
  others: Set<string>;
}

const folder = join(import.meta.dirname, "../../assets/translations");
const read = (language: Language): Record<string, string> =>
  JSON.parse(readFileSync(join(folder, `${language}.json`), "utf8"));

const values = /\{\w+\}/;
const patternOf = (text: string) =>
  text
    .split(values)
    .map((part) => part.replace(/[.*+?^${}()|[\]\\/]/g, "\\$&").replace(/\s+/g, "\\s+"))
    .join(".*");

const oneOf = (patterns: Iterable<string>) => `(${[...patterns].join("|")})`;

/** The app puts names together with these: "Edit: Amount", "3. Send the parcel", "Amount:". */
const joints = /(: | \/ |, |^\d\. |[*:]$)/;

const wordsInPattern = /(?<![\\\p{L}])\p{L}[\p{L} '’-]*/gu;

/** Somebody who seeks in English, whatever language the app speaks. */
export interface Reader {
  language: Language;
  /** Gives the page, or a part of it, as it is for them. */
  read<Page extends object>(page: Page): Page;
  /** Gives what they type to find what is called so in English. */
  write(text: string): string;
}

export const englishReader: Reader = {
  language: "en",
  read: (page) => page,
  write: (text) => text,
};

/** Finds what is sought by its English text in an app that speaks another language. */
export class PhraseBook implements Reader {
  private readonly phrases = new Map<string, Phrase>();
  private readonly texts = new Map<string, string>();

  constructor(readonly language: Language) {
    const texts = read(language);
    const readable = (text = "") => text.replace(/<[^>]+>/g, "");
    for (const [key, english] of Object.entries(read("en"))) {
      this.add(readable(english), readable(texts[key]));
      // A name comes before its other cases.
      if (!this.texts.has(english)) this.texts.set(english, texts[key] ?? english);
    }
    subscribe(toldTexts.name, (told) => {
      const text = told as Text;
      this.add(text.en, text[language]);
    });
  }

  read<Page extends object>(page: Page): Page {
    return new Proxy(page, {
      get: (page, name) => {
        const value: unknown = Reflect.get(page, name);
        if (typeof value !== "function") return value;
        if (name === "fill") return (text: string) => value.call(page, this.write(text));
        return (...details: unknown[]) => {
          const answer = value.apply(page, this.translateSearch(String(name), details));
          return answer && typeof answer === "object" && "getByRole" in answer
            ? this.read(answer)
            : answer;
        };
      },
    });
  }

  write = (text: string): string => this.texts.get(text) ?? text;

  private add(english: string, other: string): void {
    if (!/\p{L}/u.test(english.replace(values, ""))) return;
    const form = new RegExp(`^${patternOf(english)}$`);
    const phrase = this.phrases.get(english) ?? { english, form, others: new Set() };
    this.phrases.set(english, phrase);
    phrase.others.add(patternOf(other));
  }

  private translateSearch(method: string, details: unknown[]): unknown[] {
    if (!/^(getBy|filter)/.test(method)) return details;
    const { exact } = Object(details[1]) as { exact?: boolean };
    const translate = (detail: unknown) => {
      if (detail instanceof RegExp) return this.translatePattern(detail);
      if (typeof detail !== "string") return detail;
      const pattern = this.translate(detail);
      return new RegExp(exact ? `^${pattern}$` : pattern);
    };
    return details.map((detail, place) => {
      if (method === "getByRole" && place === 0) return detail;
      if (!detail || typeof detail !== "object" || detail instanceof RegExp)
        return translate(detail);
      return Object.fromEntries(
        Object.entries(detail).map(([trait, value]) => [trait, translate(value)]),
      );
    });
  }

  private translate(text: string): string {
    const known = this.phrases.get(text);
    if (known) return oneOf([patternOf(text), ...known.others]);
    const [part, joint, ...rest] = text.split(joints);
    const fitting = [...this.phrases.values()].filter(({ form }) => form.test(text));
    return oneOf([
      patternOf(text),
      ...fitting.flatMap(({ others }) => [...others]),
      ...(joint
        ? [`${this.translate(part!)}${patternOf(joint)}${this.translate(rest.join(""))}`]
        : []),
    ]);
  }

  private translatePattern(pattern: RegExp): RegExp {
    const { source } = pattern;
    const inWords = source.replace(wordsInPattern, (words) => {
      const known = this.phrases.get(words);
      return known ? oneOf([words, ...known.others]) : words;
    });
    // What stands in the text is a number or an amount.
    const [value = "1"] = /€|\d/.exec(source) ?? [];
    const fitting = [...this.phrases.values()].filter(({ english }) =>
      pattern.test(english.replaceAll(/\{\w+\}/g, value)),
    );
    if (fitting.length === 0) return new RegExp(inWords);
    const whole = oneOf(fitting.flatMap(({ others }) => [...others]));
    const [start, end] = [source.startsWith("^") ? "^" : "", source.endsWith("$") ? "$" : ""];
    return new RegExp(`${inWords}|${start}${whole}${end}`);
  }
}
