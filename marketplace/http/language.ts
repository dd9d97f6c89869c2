import { channel } from "node:diagnostics_channel";
import type { FastifyInstance } from "fastify";

export type Language = "en" | "el" | "bg";

/** A text in every language. Answers may hold it anywhere: the caller gets it in his own language. */
export type Text = Record<Language, string>;

/** Whoever tries the app in another language hears here what became of each English text. */
export const toldTexts = channel("texts that were told");

const languages: Language[] = ["en", "el", "bg"];

export function chooseLanguage(accepted: string | undefined, otherwise: Language): Language {
  const wanted = (accepted ?? "").split(",").map((entry) => entry.trim().slice(0, 2).toLowerCase());
  return wanted.find((code): code is Language => languages.includes(code as Language)) ?? otherwise;
}

export function answerInLanguage(server: FastifyInstance) {
  server.addHook("preSerialization", async (request, _reply, answer) =>
    inLanguage(answer, request.lang),
  );
}

function isText(value: object): value is Text {
  return "en" in value && "el" in value && "bg" in value;
}

/** The value with every text of several languages replaced by its text in one. */
export function inLanguage(value: unknown, language: Language): unknown {
  if (Array.isArray(value)) return value.map((entry) => inLanguage(entry, language));
  if (typeof value !== "object" || value === null || value instanceof Date) return value;
  if (isText(value)) {
    toldTexts.publish(value);
    return value[language];
  }
  return Object.fromEntries(
    Object.entries(value).map(([key, entry]) => [key, inLanguage(entry, language)]),
  );
}
