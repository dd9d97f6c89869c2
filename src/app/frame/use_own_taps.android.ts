import { useIsFocused } from "@react-navigation/native";
import { type RefObject, useEffect, useRef } from "react";
import type { View, ViewProps } from "react-native";

const doubleTapMs = 300;

/** No tap has opened the first page. */
let isFirst = true;

/**
 * The second tap of a double tap is for the page that the first one was for, never for the one that it has opened or
 * uncovered: nobody has seen yet what lies there. Keys and scrolling aren't held up. Returns props for the page.
 */
export function useOwnTaps(_page: RefObject<View | null>): ViewProps {
  const isInFront = useIsFocused();
  const cameAt = useRef(Number.NEGATIVE_INFINITY);
  useEffect(() => {
    if (isInFront && !isFirst) cameAt.current = performance.now();
    isFirst = false;
  }, [isInFront]);
  return {
    // Whoever gets a touch lets lists scroll, but nothing inside is pressed.
    onStartShouldSetResponderCapture: () => performance.now() - cameAt.current < doubleTapMs,
  };
}
