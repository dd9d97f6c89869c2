import { useEffect, useRef } from "react";
import type { ViewProps } from "react-native";
import { hearingFocus, returnFocus } from "./focus";

/** Whoever comes back to a view goes on where their keyboard or screen reader left it. Returns props for the view. */
export function useFocusKept(isCovered: boolean): ViewProps {
  const last = useRef<unknown>(undefined);
  useEffect(() => {
    if (!isCovered) returnFocus(last.current);
  }, [isCovered]);
  return hearingFocus(({ target }) => {
    last.current = target;
  });
}
