import { describe, expect, it } from "vitest";
import { cardNumberInputFormatter, expiryFormatters } from "./card_formatters";
import {
  digitsOnly,
  type EditValue,
  format,
  lengthLimit,
  type TextInputFormatter,
} from "./edit_value";
import { blacklistEmojis } from "./emoji_filter";
import { priceInputFormatter } from "./price_input_formatter";

/** "12|3" is the text 123 with the caret after the 2. */
const read = (text: string): EditValue => ({
  text: text.replace("|", ""),
  caret: text.indexOf("|"),
});
const written = ({ text, caret }: EditValue) => `${text.slice(0, caret)}|${text.slice(caret)}`;

const edit = (formatters: TextInputFormatter[], before: string, after: string) =>
  written(format(formatters, read(before), read(after)));

/** Types key by key. */
function typed(formatters: TextInputFormatter[], keys: string): string {
  const type = (before: EditValue, key: string) => {
    const text = before.text + key;
    return format(formatters, before, { text, caret: text.length });
  };
  return [...keys].reduce(type, { text: "", caret: 0 }).text;
}

describe("a price", () => {
  it.each([
    ["groups thousands", "123|", "1234|", "1.234|"],
    ["takes two decimals", "1.234|", "1234,567|", "1.234,56|"],
    ["refuses a second comma", "1,5|", "1,5,|", "1,5|"],
    ["refuses a ninth digit", "12.345.678|", "12.345.6789|", "12.345.678|"],
    ["may be emptied", "1|", "|", "|"],
    ["completes a leading comma", "|", ",5|", "0,5|"],
    ["drops leading zeros", "0|", "05|", "5|"],
    ["takes a typed point for a comma", "12|", "12.|", "12,|"],
    ["takes it within a price too", "12.34|5", "12.34.|5", "1.234,|5"],
    ["takes what was copied from an English page", "|", "1,234.50|", "1.234,50|"],
    ["takes a copied price with a point for what it is", "|", "12.50|", "12,50|"],
    ["takes it in the place of another price", "12,50|", "15.50|", "15,50|"],
    ["takes it when it begins like the other", "12,50|", "12.50|", "12,50|"],
    ["takes it when its digits begin the other", "150,00|", "15.00|", "15,00|"],
    ["takes it with the blank that was copied too", "|", "12.50 |", "12,50|"],
    ["takes it with its currency", "|", "€ 12,50|", "12,50|"],
    ["takes it when it is shorter", "1.234,50|", "9.5|", "9,5|"],
    ["takes a digit from a keyboard that writes the word anew", "1.234|", "12345|", "12.345|"],
    ["takes a deletion for what it is", "1.234|", "1.23|", "123|"],
    ["takes a deletion within for what it is", "12.34|5", "12.3|5", "1.23|5"],
    ["takes two quick deletions for what they are", "123|", "1.2|", "12|"],
    ["takes a lone point for a comma", "|", ".|", "0,|"],
    ["keeps the comma when a point follows", "12,5|", "12,5.|", "12,5|"],
    ["reads points of a pasted text as groups", "|", "12.500|", "12.500|"],
    ["keeps the caret when the first digit goes", "1|.234", "|.234", "|234"],
    ["keeps the caret within the text", "12|", "  12  |", "12|"],
    ["does not mistake a deletion for a typed point", "1.2|34", "1.|34", "1|34"],
    ["lets a deletion go on before a point", "12.|345", "12|345", "12|.345"],
  ])("%s", (_, before, after, shown) => {
    expect(edit([priceInputFormatter], before, after)).toBe(shown);
  });
});

it.each([
  ["1.5", "1,5"],
  ["1.50", "1,50"],
  ["1.500", "1.500"],
  ["12.500", "12.500"],
  ["1.500,50", "1.500,50"],
  ["0.500", "0,50"],
  ["1,500", "1,50"],
])("a price typed as %s shows %s", (keys, shown) => {
  expect(typed([priceInputFormatter], keys)).toBe(shown);
});

describe("a card", () => {
  const number = [digitsOnly, lengthLimit(16), cardNumberInputFormatter];

  it.each([
    ["four digits stand alone", number, "123|", "1234|", "1234|"],
    ["groups of four", number, "1234|", "12345|", "1234  5|"],
    ["a pasted number", number, "|", "4111-1111-1111-1111|", "4111  1111  1111  1111|"],
    [
      "a full number takes no more",
      number,
      "4111  1111  1111  1112|",
      "4111  1111  1111  11123|",
      "4111  1111  1111  1112|",
    ],
    ["the first digit deleted", number, "1|234  5", "|234  5", "|2345"],
    ["a digit deleted within", number, "123|4  5678", "12|4  5678", "12|45  678"],
    ["and typed anew", number, "12|45  678", "123|45  678", "123|4  5678"],
    ["a month gets its slash", expiryFormatters, "1|", "12|", "12/|"],
    ["and the year follows", expiryFormatters, "12/2|", "12/25|", "12/25|"],
    ["a slash that is typed too changes nothing", expiryFormatters, "12/|", "12//|", "12/|"],
    ["deleting the slash deletes a digit", expiryFormatters, "12/|", "12|", "1|"],
    ["a month's second digit deleted", expiryFormatters, "12|/39", "1|/39", "1|3/9"],
    ["and typed anew", expiryFormatters, "1|3/9", "11|3/9", "11|/39"],
  ])("%s", (_, formatters, before, after, shown) => {
    expect(edit(formatters, before, after)).toBe(shown);
  });
});

it.each([
  ["1/39", "01/39"],
  ["12/39", "12/39"],
  ["12/2039", "12/39"],
  ["122039", "12/39"],
  ["1/2039", "01/39"],
  ["12/345", "12/34"],
])("an expiry typed as %s shows %s", (keys, shown) => {
  expect(typed(expiryFormatters, keys)).toBe(shown);
});

it.each([
  ["emoji", "Ποδήλατο 😀 50€ ©✓ добро 1️⃣", "Ποδήλατο  50€  добро 1"],
  ["what is invisible or turns the text", "a\u200bb\u202ec\u2066d", "abcd"],
  ["no punctuation", "№ 5 – “Levi’s”™, 38–40…", "№ 5 – “Levi’s”™, 38–40…"],
])("takes out of typed text %s", (_, text, left) => {
  expect(blacklistEmojis(text)).toBe(left);
});
