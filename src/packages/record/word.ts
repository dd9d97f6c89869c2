import type { Field } from "./field";
import { text } from "./kinds";

/**
 * A text of the server that this version of the app doesn't know. It is an enum only for the
 * compiler, which then refuses to compare a word with a text that is none of the known ones.
 */
declare enum UnknownWord {
  text = "",
}

/** What the server says with one of the given words. Another word is no failure, and stays as it came. */
export type Word<Known extends string> = Known | UnknownWord;

/** `status: word<"open" | "closed">()` */
export const word = <Known extends string>() => text() as Field<Word<Known>>;

/** What a table with a row for every known word has for this one. */
export const rowFor = <Known extends string, Row>(
  word: Word<NoInfer<Known>> | undefined,
  table: Readonly<Record<Known, Row>>,
): Row | undefined =>
  word !== undefined && Object.hasOwn(table, word) ? table[word as Known] : undefined;
