import type { EditValue, TextInputFormatter } from "./edit_value";

const atEnd = (text: string): EditValue => ({ text, caret: text.length });

/** "12345678" as "1234  5678". Put `digitsOnly` before it. */
export const cardNumberInputFormatter: TextInputFormatter = (_, next) =>
  next.caret === 0 ? next : atEnd(next.text.replace(/.{4}(?=.)/g, "$&  "));

/** "1225" as "12/25". Put `digitsOnly` before it. Deleting the "/" takes the digit before it along. */
export const cardMonthInputFormatter: TextInputFormatter = (previous, next) => {
  if (next.caret === 0) return next;
  const hasLostSlash = next.text.length === 2 && previous.text.length === 3;
  const text = hasLostSlash ? next.text.slice(0, 1) : next.text;
  return atEnd(text.replace(/^../, "$&/"));
};
