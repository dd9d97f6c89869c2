import type { Field } from "./field";
import { text } from "./kinds";

/**
 * A word of the server that this version of the app doesn't know, as it came. The pattern is there for the
 * compiler alone: with it, comparing with a text that is none of the known words doesn't compile.
 */
type UnknownWord = `(unknown) ${string}`;

/** What the server says with one of the given words, or with one that came up later. */
export type Word<Known extends string> = Known | UnknownWord;

/** `status: word<"open" | "closed">()` */
export const word = <Known extends string>() => text() as Field<Word<Known>>;

/**
 * Gives what a table with a row for every known word has for this one, and undefined for a word that came up
 * later.
 */
export const rowFor = <Known extends string, Row>(
  word: Word<NoInfer<Known>> | undefined,
  table: Readonly<Record<Known, Row>>,
): Row | undefined =>
  word !== undefined && Object.hasOwn(table, word) ? table[word as Known] : undefined;
