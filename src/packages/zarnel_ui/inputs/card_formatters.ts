import {
  digitsOnly,
  type EditValue,
  filtered,
  lengthLimit,
  type TextInputFormatter,
} from "./edit_value";

const atEnd = (text: string): EditValue => ({ text, caret: text.length });

/** "12345678" as "1234  5678". Put `digitsOnly` before it. */
export const cardNumberInputFormatter: TextInputFormatter = (_, next) =>
  next.caret === 0 ? next : atEnd(next.text.replace(/.{4}(?=.)/g, "$&  "));

/** Deleting the "/" of "12/" takes the digit before it along. */
const deletedSlash: TextInputFormatter = (previous, next) =>
  previous.text === `${next.text}/` ? atEnd(next.text.slice(0, -1)) : next;

/** Browsers may fill in "08/2027". */
const shortYear = filtered((text) => text.replace(/^(\d\d)20(\d\d)$/, "$1$2"));

/** "1225" as "12/25". */
const cardMonthInputFormatter: TextInputFormatter = (_, next) =>
  next.caret === 0 ? next : atEnd(next.text.replace(/^../, "$&/"));

/** For the day until which a card can be used, typed with its slash or without. */
export const expiryFormatters = [
  deletedSlash,
  digitsOnly,
  shortYear,
  lengthLimit(4),
  cardMonthInputFormatter,
];
