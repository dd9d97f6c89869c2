import { useEffect, useRef } from "react";
import type { ViewProps } from "react-native";
import { returnFocus } from "./focus";

/** Whoever comes back to a view goes on with the keyboard where they left it. Returns props for the view. */
export function useFocusKept(isCovered: boolean): Pick<ViewProps, "onFocus"> {
  const last = useRef<unknown>(undefined);
  useEffect(() => {
    if (!isCovered) returnFocus(last.current);
  }, [isCovered]);
  return {
    onFocus: ({ target }) => {
      last.current = target;
    },
  };
}
