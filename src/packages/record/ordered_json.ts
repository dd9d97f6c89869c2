import type { Json } from "./field";

/** JavaScript moves number-like keys to the front of an object; with this before them they stay in place. */
const mark = "\u2060";

const numberKeys = /([{,]\s*")(?=\d+"\s*:)/g;

/** Reads texts in which the order of keys says something. `entriesOf` gives them in that order. */
export const parseInOrder = (json: string): unknown =>
  JSON.parse(json.replace(numberKeys, `$1${mark}`));

export const entriesOf = (json: Json): readonly (readonly [string, unknown])[] =>
  Object.entries(json).map(([key, value]) => [key.replace(mark, ""), value]);
