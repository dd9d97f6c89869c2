import { useRef } from "react";
import { View } from "react-native";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import { isSwipe, type SidewaysSwipeProps } from "./sideways_swipe_props";

/** Tells when a finger goes sideways over its content. */
export function SidewaysSwipe({ onSwipe, ...view }: SidewaysSwipeProps) {
  const start = useRef(0);
  const swipe = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX([-30, 30])
    .failOffsetY([-12, 12])
    // `translationX` leaves out the way that it takes to tell a swipe from a tap.
    .onBegin(({ absoluteX }) => {
      start.current = absoluteX;
    })
    .onEnd(({ absoluteX, velocityX }) => {
      const distance = absoluteX - start.current;
      if (isSwipe(distance, velocityX)) onSwipe(distance > 0 ? "right" : "left");
    });
  return (
    <GestureDetector gesture={swipe}>
      <View {...view} />
    </GestureDetector>
  );
}
