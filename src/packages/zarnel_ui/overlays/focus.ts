import type { TextInput, View, ViewProps } from "react-native";

const elementOf = (view: View | TextInput | null) => view as unknown as HTMLElement | null;

/** Props for a view that hears what inside it has the focus. */
export const hearingFocus = (onFocus: ViewProps["onFocus"]): ViewProps => ({ onFocus });

/**
 * The focus goes back to what had it before, unless something else has it by now. Whoever goes about by keyboard has
 * to see it.
 */
export function returnFocus(to: unknown): void {
  if (document.activeElement === document.body && to instanceof HTMLElement) {
    to.focus({ preventScroll: document.documentElement.dataset.keyboard === undefined });
  }
}

/** Keyboard and screen reader go on inside the view, unless they are there already: at its beginning or at `start`. */
export function moveFocusInto(view: View | TextInput | null, start = view): void {
  if (elementOf(view)?.contains(document.activeElement)) return;
  elementOf(start)?.focus({ preventScroll: true });
}

/** The browser takes the focus from a field by itself when something beside it is tapped. */
export const closesKeyboard: ViewProps = {};
