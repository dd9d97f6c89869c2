import { AccessibilityInfo, Keyboard, type View, type ViewProps } from "react-native";

/** The phone's screen reader finds its way back by itself. */
export function returnFocus(_to: unknown): void {}

export function moveFocusInto(view: View | null): void {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, "focus");
}

/** A tap that nothing inside answers puts the keyboard away. */
export const closesKeyboard: ViewProps = {
  onStartShouldSetResponder() {
    Keyboard.dismiss();
    return false;
  },
};
