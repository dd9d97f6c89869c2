import {
  AccessibilityInfo,
  type HostInstance,
  Keyboard,
  TextInput,
  type View,
  type ViewProps,
} from "react-native";

/** Props for a view that hears what inside it has the focus: for the screen reader, what it pressed last. */
export const hearingFocus = (onFocus: ViewProps["onFocus"]): ViewProps =>
  ({ onFocus, onClickCapture: onFocus }) as ViewProps;

/** The screen reader finds its way back by itself only between windows, and all of the app is one. */
export function returnFocus(to: unknown): void {
  const view = to as HostInstance | undefined;
  if (view?.isConnected) AccessibilityInfo.sendAccessibilityEvent(view, "focus");
}

export function moveFocusInto(view: View | TextInput | null, _start?: View | null): void {
  view?.focus(); // This does something to text fields alone.
  // A field that takes the focus as it appears has it by then, and keeps it.
  setTimeout(() => {
    const field = TextInput.State.currentlyFocusedInput();
    if (!field || !view?.contains(field)) returnFocus(view);
  }, 100);
}

/** A tap that nothing inside answers puts the keyboard away. */
export const closesKeyboard: ViewProps = {
  onStartShouldSetResponder() {
    Keyboard.dismiss();
    return false;
  },
};
