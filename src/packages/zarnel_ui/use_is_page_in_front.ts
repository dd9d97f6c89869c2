import { NavigationContext } from "@react-navigation/native";
import { useCallback, useContext, useSyncExternalStore } from "react";

/** Whether no other page covers the one that this view stands on. What stands on none is never covered. */
export function useIsPageInFront(): boolean {
  const page = useContext(NavigationContext);
  const follow = useCallback(
    (onChange: () => void) => {
      const stops = [page?.addListener("focus", onChange), page?.addListener("blur", onChange)];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [page],
  );
  return useSyncExternalStore(follow, () => page?.isFocused() ?? true);
}
