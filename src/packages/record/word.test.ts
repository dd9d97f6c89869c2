import { expect, it } from "vitest";
import { record } from "./record";
import { rowFor, word } from "./word";

class Door extends record({ state: word<"open" | "closed">() }) {}

it.each([
  ["open", "Come in", true],
  ["ajar", undefined, false],
  ["constructor", undefined, false],
])("keeps the word %s, known or not", (state, text, isOpen) => {
  const door = Door.fromJson({ state });
  expect(door.toJson()).toEqual({ state });
  expect(rowFor(door.state, { open: "Come in", closed: "Ring the bell" })).toBe(text);
  expect(door.state === "open").toBe(isOpen);
  // @ts-expect-error a table without one of the words
  rowFor(door.state, { open: "Come in" });
  // @ts-expect-error no word of the server's
  expect(door.state === "opened").toBe(false);
});
