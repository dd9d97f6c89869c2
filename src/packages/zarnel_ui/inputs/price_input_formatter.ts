import { groupThousands } from "@/packages/localization/group_thousands";
import { type EditValue, filtered, type TextInputFormatter } from "./edit_value";

/** A computer's keyboard has more keys than a phone's number pad, and prices are pasted with their currency. */
const numberPad = filtered((text) => text.replace(/[^\d.,]/g, ""));

/**
 * Writes "1234,567" as "1.234,56": at most eight digits before the comma, two after it. A typed point stands
 * for the comma until a third digit follows: "1.50" is 1,50, and "1.500" is 1.500.
 */
export const priceInputFormatter: TextInputFormatter = (previous, typed) => {
  const edited = numberPad(previous, typed);
  const hasPoint = isPointTyped(previous, edited);
  const next = hasPoint
    ? withCommaAtCaret(edited)
    : (withThousands(previous, edited) ?? asPasted(previous, edited));
  const [whole = "", decimals, tooMany] = next.text.replaceAll(".", "").split(",");
  if (tooMany !== undefined || whole.length > 8) return previous;
  if (next.text === "") return next;

  const text =
    groupThousands(Number(whole) || 0) + (decimals === undefined ? "" : `,${decimals.slice(0, 2)}`);
  const place = Math.min(Math.max(next.caret + text.length - next.text.length, 0), text.length);
  // The digit to delete next stands before the point, unless the key deletes forwards.
  const isBehindPoint = text[place - 1] === "." && edited.caret !== previous.caret;
  const hasPointForComma = decimals !== undefined && (hasPoint || previous.hasPointForComma);
  return { text, caret: isBehindPoint ? place - 1 : place, hasPointForComma };
};

/** Many a phone's number pad offers a point and no comma. */
function isPointTyped(previous: EditValue, { text, caret }: EditValue): boolean {
  const isOneMore = text.length === previous.text.length + 1 || text === ".";
  return isOneMore && text[caret - 1] === "." && !text.includes(",");
}

const withCommaAtCaret = ({ text, caret }: EditValue): EditValue => ({
  text: `${text.slice(0, caret - 1)},${text.slice(caret)}`,
  caret,
});

/** The third digit after a typed point shows that it was meant to part thousands. */
function withThousands(previous: EditValue, { text, caret }: EditValue): EditValue | undefined {
  const isMeant = previous.hasPointForComma && /^[1-9][\d.]*,\d{3}$/.test(text);
  return isMeant ? { text: text.replace(",", ""), caret: caret - 1 } : undefined;
}

/** Elsewhere a price may have been written the English way: "1,234.50". */
function asPasted(previous: EditValue, edited: EditValue): EditValue {
  const isPasted =
    edited.caret - sharedBeginning(previous.text, edited.text) > 1 &&
    !isShortened(previous.text, edited.text);
  if (!isPasted || !/\.\d\d?$/.test(edited.text)) return edited;
  const text = edited.text.replaceAll(",", "").replace(/\.(\d\d?)$/, ",$1");
  return { text, caret: edited.caret + text.length - edited.text.length };
}

/** The second of two quick deletions may still come from the text before the first. */
function isShortened(previous: string, edited: string): boolean {
  const [before, now] = [digitsOf(previous), digitsOf(edited)];
  return !previous.includes(",") && before !== now && before.startsWith(now);
}

const digitsOf = (text: string) => text.replaceAll(/\D/g, "");

/** How many characters two texts begin with alike. */
function sharedBeginning(one: string, other: string): number {
  let length = 0;
  while (length < one.length && one[length] === other[length]) length++;
  return length;
}
