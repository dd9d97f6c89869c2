/** What a text field holds, and where the caret stands in it. */
export interface EditValue {
  readonly text: string;
  readonly caret: number;
  /** The comma was typed as a point, which may turn out to part thousands. */
  readonly hasPointForComma?: boolean;
  /** A plus was typed before the digits, which don't show it. */
  readonly hasPlus?: boolean;
}

/** Decides what a text field shows after an edit; giving back `previous` refuses the edit. */
export type TextInputFormatter = (previous: EditValue, next: EditValue) => EditValue;

/** Lets through what `keep` leaves of a text. */
export function filtered(keep: (text: string) => string): TextInputFormatter {
  return (_, { text, caret }) => ({ text: keep(text), caret: keep(text.slice(0, caret)).length });
}

export const digitsOnly = filtered((text) => text.replace(/\D/g, ""));

/** A text that is full takes nothing more: what is too much falls off where it was put in. */
export function lengthLimit(length: number): TextInputFormatter {
  return (_, { text, caret }) => {
    const start = Math.max(0, caret - Math.max(0, text.length - length));
    return { text: (text.slice(0, start) + text.slice(caret)).slice(0, length), caret: start };
  };
}

/** Gives the place behind so many digits of a text. */
export function placeBehind(digits: number, text: string): number {
  return new RegExp(`^(\\D*\\d){${digits}}`).exec(text)?.[0].length ?? text.length;
}

/** Writes typed digits in groups. The caret stays behind the same digit, or at the end. */
export function grouped(write: (digits: string) => string): TextInputFormatter {
  return (_, next) => {
    if (next.caret === 0) return next;
    const text = write(next.text);
    const isAtEnd = next.caret === next.text.length;
    return { text, caret: isAtEnd ? text.length : placeBehind(next.caret, text) };
  };
}

export function format(
  formatters: readonly TextInputFormatter[],
  previous: EditValue,
  edited: EditValue,
): EditValue {
  return formatters.reduce((next, formatter) => formatter(previous, next), edited);
}
