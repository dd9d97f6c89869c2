import { digitsOnly, filtered, grouped, lengthLimit, type TextInputFormatter } from "./edit_value";

/** "12345678" as "1234  5678". Put `digitsOnly` before it. */
export const cardNumberInputFormatter = grouped((digits) => digits.replace(/.{4}(?=.)/g, "$&  "));

/** Deleting the "/" of "12/" takes the digit before it along. */
const deletedSlash: TextInputFormatter = (previous, next) =>
  previous.text === `${next.text}/` ? { text: next.text.slice(0, -1), caret: 1 } : next;

/** "1/" is January. */
const shortMonth: TextInputFormatter = (_, next) =>
  /^[1-9]\D/.test(next.text) && next.caret > 1
    ? { text: `0${next.text}`, caret: next.caret + 1 }
    : next;

/** "08/2027" as "08/27". */
const shortYear = filtered((text) => text.replace(/^(\d\d)20(\d\d)$/, "$1$2"));

/** A year that is typed with all its figures may go on after "20". */
const fourDigits: TextInputFormatter = (previous, next) =>
  /^\d\d20\d$/.test(next.text) && next.caret === 5 ? next : lengthLimit(4)(previous, next);

/** "1225" as "12/25". */
const cardMonthInputFormatter = grouped((digits) => digits.replace(/^../, "$&/"));

/** For the day until which a card can be used, typed with its slash or without. */
export const expiryFormatters = [
  deletedSlash,
  shortMonth,
  digitsOnly,
  shortYear,
  fourDigits,
  cardMonthInputFormatter,
];
