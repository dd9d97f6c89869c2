import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import { Spinner } from "../spinner";
import { zarnelColorsPalette } from "../tokens/colors";
import { material, shadow } from "../tokens/material";
import type { PullToRefreshProps } from "./pull_to_refresh_props";

const { distance, size } = material.refresh;

interface FromTheList {
  children?: ReactNode;
  style?: ViewStyle;
}

/** The list is pulled down against this, and hands itself over as the child. */
export function PullToRefresh({
  isEnabled,
  isRefreshing,
  onRefresh,
  children,
  style,
}: PullToRefreshProps & FromTheList) {
  const place = useRef<View>(null);
  const [pulled, setPulled] = useState(0);

  const refresh = useEffectEvent(() => {
    if (!isRefreshing) onRefresh();
  });

  useEffect(() => {
    if (!isEnabled) return undefined;
    const element = place.current as unknown as HTMLElement;
    let start: number | undefined;
    let way = 0;
    const begin = ({ touches: [finger] }: TouchEvent) => {
      start = element.firstElementChild?.scrollTop === 0 ? finger?.clientY : undefined;
    };
    const move = ({ touches: [finger] }: TouchEvent) => {
      if (start === undefined || !finger) return;
      way = Math.max(0, (finger.clientY - start) / 2);
      // Safari's is below 0 while the list bounces.
      if ((element.firstElementChild?.scrollTop ?? 0) > 0) way = 0;
      setPulled(Math.min(way, distance * 1.5));
    };
    const end = () => {
      if (way >= distance) refresh();
      way = 0;
      setPulled(0);
    };
    const listeners = { touchstart: begin, touchmove: move, touchend: end, touchcancel: end };
    const entries = Object.entries(listeners) as [keyof HTMLElementEventMap, EventListener][];
    for (const [name, listener] of entries)
      element.addEventListener(name, listener, { passive: true });
    return () => {
      for (const [name, listener] of entries) element.removeEventListener(name, listener);
    };
  }, [isEnabled]);

  const shown = isRefreshing ? distance : pulled;
  return (
    <View ref={place} style={[styles.place, style]}>
      {children}
      {shown > 0 && (
        <View
          style={[styles.disc, { opacity: Math.min(1, shown / distance), top: shown - size / 2 }]}
        >
          <Spinner size={size / 2} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1 },
  disc: {
    position: "absolute",
    alignSelf: "center",
    alignItems: "center",
    justifyContent: "center",
    width: size,
    height: size,
    borderRadius: size / 2,
    backgroundColor: zarnelColorsPalette.white,
    pointerEvents: "none",
    ...shadow(2),
  },
});
