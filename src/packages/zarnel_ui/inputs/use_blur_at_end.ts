import { type RefObject, useLayoutEffect } from "react";
import type { TextInput } from "react-native";

/**
 * Lets the keyboard go with its field. React Native 0.86.3 says nothing when it takes a focused field away, and
 * Android passes the focus on to another one. Try without it when the package is updated.
 */
export function useBlurAtEnd(input: RefObject<TextInput | null>): void {
  useLayoutEffect(() => () => input.current?.blur(), [input]);
}
