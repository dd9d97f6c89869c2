import { beforeEach, expect, test } from "vitest";
import { dateInWords } from "./format_date";
import { language, lookup, lookupHtml, lookupPlural, setLanguage } from "./localization";
import { plain } from "./plain";

beforeEach(() => setLanguage("en"));

test("a count chooses the form, in each language", async () => {
  const days = () => [0, 1, 2, 21].map((count) => lookupPlural("date_days", count));
  expect(days()).toEqual(["0 days", "1 day", "2 days", "21 days"]);
  await setLanguage("el");
  expect(days()).toEqual(["0 ημέρες", "1 ημέρα", "2 ημέρες", "21 ημέρες"]);
  await setLanguage("bg");
  expect(days()).toEqual(["0 дни", "1 ден", "2 дни", "21 дни"]);
});

test.each([
  ["en", "2 January 2027"],
  ["el", "2 Ιανουαρίου 2027"],
  ["bg", "2 януари 2027"],
] as const)("a date is written in the words of the language: %s", async (language, written) => {
  await setLanguage(language);
  expect(dateInWords(new Date(2027, 0, 2))).toBe(written);
});

test.each([
  ["ελλαδα", "Ελλάδα"],
  ["ΚΥΠΡΟΣ", "Κύπρος"],
  ["ΝΗΣΟΣ", "Νησόσπιτο"],
])("%s finds %s", (typed, name) => {
  expect(plain(name)).toContain(plain(typed));
});

test("a count can be shown in another format than it is compared in", () => {
  expect(lookupPlural("date_days", 1234, { namedArgs: { count: "1.234" } })).toBe("1.234 days");
});

test("values are filled in once, and escaped in markup", () => {
  expect(lookup("required", { args: ["{0} & <b>"] })).toBe("{0} & <b> is required");
  expect(lookupHtml("required", { args: ["{0} & <b>"] })).toBe("{0} &amp; &lt;b&gt; is required");
});

test.each(["The {0} was sold", "toString", ""])("an unknown key is its own text: %j", (message) => {
  expect(lookup(message, { args: ["x"] })).toBe(message);
  expect(lookupPlural(message, 2)).toBe(message);
});

test("the language that was asked for last wins", async () => {
  await Promise.all([setLanguage("el"), setLanguage("en")]);
  expect(language()).toBe("en");
  expect(lookup("yes")).toBe("Yes");
});
