import { useEffect, useEffectEvent, useRef } from "react";
import type { HostInstance, ViewProps } from "react-native";
import { hearingFocus, returnFocus } from "./focus";

/**
 * Whoever comes back to a view goes on where their keyboard or screen reader left it, or calls `begin` where that is
 * gone. Returns props for the view.
 */
export function useFocusKept(isCovered: boolean, begin?: () => void): ViewProps {
  const last = useRef<unknown>(undefined);
  const onReturn = useEffectEvent(() => {
    const view = last.current as HostInstance | undefined;
    if (view?.isConnected === false) begin?.();
    else returnFocus(view);
  });
  useEffect(() => {
    if (!isCovered) onReturn();
  }, [isCovered]);
  return hearingFocus(({ target }) => {
    last.current = target;
  });
}
