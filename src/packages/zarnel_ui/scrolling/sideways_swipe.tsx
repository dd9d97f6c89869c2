import { useRef } from "react";
import { type PointerEvent, View } from "react-native";
import { isSwipe, type SidewaysSwipeProps } from "./sideways_swipe_props";
import { forSideways, ScrollerContext } from "./touch_action";

/** Tells when a finger goes sideways over its content. */
export function SidewaysSwipe({ onSwipe, style, ...view }: SidewaysSwipeProps) {
  const start = useRef<{ x: number; time: number }>(undefined);
  const begin = ({ nativeEvent: { pointerType, pageX } }: PointerEvent) => {
    start.current = pointerType === "mouse" ? undefined : { x: pageX, time: performance.now() };
  };
  const end = ({ nativeEvent: { pageX } }: PointerEvent) => {
    if (!start.current) return;
    const { x, time } = start.current;
    const distance = pageX - x;
    if (isSwipe(distance, (1000 * distance) / (performance.now() - time))) {
      onSwipe(distance > 0 ? "right" : "left");
    }
  };
  const giveUp = () => {
    start.current = undefined;
  };
  return (
    <ScrollerContext value={forSideways}>
      <View
        {...view}
        onPointerDown={begin}
        onPointerUp={end}
        onPointerCancel={giveUp}
        style={[style, forSideways]}
      />
    </ScrollerContext>
  );
}
