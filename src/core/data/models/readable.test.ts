import { afterEach, beforeEach, expect, it } from "vitest";
import { observeBlocs } from "@/packages/bloc/observer";
import { text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { readableOnes } from "./readable";

class Named extends record({ name: text() }) {}
class Answer extends record({ items: readableOnes(() => Named) }) {}

const reported: unknown[] = [];
beforeEach(() => {
  reported.length = 0;
  observeBlocs({ onError: (_, error) => void reported.push(error) });
});
afterEach(() => observeBlocs({}));

it("leaves out what can't be read, but never takes a list for an empty one", () => {
  const namesIn = (...items: unknown[]) => Answer.fromJson({ items }).items.map(({ name }) => name);
  expect(namesIn()).toEqual([]);
  expect(namesIn({ name: "a" }, {}, { name: "b" })).toEqual(["a", "b"]);
  expect(reported).toHaveLength(1);
  expect(() => namesIn({}, {})).toThrow("items: nothing in the list can be read");
  expect(() => Answer.fromJson({})).toThrow('"items" is missing');
});
