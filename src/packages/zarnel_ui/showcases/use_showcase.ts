import { useIsFocused } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { OverlayView } from "../overlays/overlay_host";

/** Begins when the view and its code are there and its page is in front. */
export function useShowcase(play: () => Promise<unknown>): void {
  const isInFront = useIsFocused();
  const begin = useEffectEvent(play);
  useEffect(() => {
    if (!isInFront) return;
    let isCovered = false;
    OverlayView.prepare().then(
      () => {
        if (!isCovered) void begin();
      },
      () => {}, // The next time will do.
    );
    return () => {
      isCovered = true;
    };
  }, [isInFront]);
}
