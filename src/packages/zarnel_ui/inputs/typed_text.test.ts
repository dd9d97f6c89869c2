import { expect, it } from "vitest";
import { answered, type TypedText, typed } from "./typed_text";

/** "+a" is typed, "=a" is what the owner gives. */
it.each([
  ["an owner who answers late", "+a +ab =a +abc =ab =abc", "abc"],
  ["one who skips what came in between", "+a +ab +abc =abc", "abc"],
  ["one who tells again what was typed twice", "+a +ab +a +ab =a =ab =a", "ab"],
  ["one who stores another text", "+a =A", "A"],
  ["one who clears the field after it was sent", "+hi =hi =", ""],
  ["one who clears it while the last answer is on its way", "+hi +hi! =hi =", ""],
])("a field and %s", (_, story, shown) => {
  let field: TypedText = { text: "", given: "", unanswered: [] };
  for (const step of story.split(" ")) {
    field = (step.startsWith("+") ? typed : answered)(field, step.slice(1));
  }
  expect(field.text).toBe(shown);
});
