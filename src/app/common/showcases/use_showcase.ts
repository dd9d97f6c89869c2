import { useIsFocused } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";

/** Begins when the view is there and its page in front. */
export function useShowcase(play: () => Promise<unknown>): void {
  const isInFront = useIsFocused();
  const begin = useEffectEvent(play);
  useEffect(() => {
    if (isInFront) void begin();
  }, [isInFront]);
}
