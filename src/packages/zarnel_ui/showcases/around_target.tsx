import { type ReactNode, useEffect, useRef, useState } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import { same } from "@/packages/equality/same";
import { useCloseOverlay } from "../overlays/close_overlay";
import type { Area } from "../overlays/open_overlays";
import type { Target } from "./show_once";

/** A page that is still loading, and moving, is looked at so often. */
const lookMs = 200;

export interface Places {
  readonly target: Area;
  readonly screen: Area;
}

interface AroundTargetProps {
  target: Target;
  /** Places are told within the screen, whose own corner is 0, 0. */
  children: (places: Places) => ReactNode;
}

/**
 * The whole screen above a page can be drawn on, around one of the page's views. A tap on what stays free
 * closes it.
 */
export function AroundTarget({ target, children }: AroundTargetProps) {
  const close = useCloseOverlay();
  const view = useRef<View>(null);
  const [places, setPlaces] = useState<Places>();

  useEffect(() => {
    const look = () =>
      view.current?.measureInWindow((left, top, width, height) =>
        target.current?.measureInWindow((x, y, ...size) => {
          const found = {
            target: { x: x - left, y: y - top, width: size[0], height: size[1] },
            screen: { x: 0, y: 0, width, height },
          };
          setPlaces((last) => (same(last, found) ? last : found));
        }),
      );
    look();
    const timer = setInterval(look, lookMs);
    return () => clearInterval(timer);
  }, [target]);

  return (
    <View ref={view} collapsable={false} style={StyleSheet.absoluteFill}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        style={StyleSheet.absoluteFill}
        onPress={() => close()}
      />
      {places && children(places)}
    </View>
  );
}
