import { View } from "react-native";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import { isSwipe, type SidewaysSwipeProps } from "./sideways_swipe_props";

/** Tells when a finger goes sideways over its content. */
export function SidewaysSwipe({ onSwipe, ...view }: SidewaysSwipeProps) {
  const swipe = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX([-30, 30])
    .failOffsetY([-12, 12])
    .onEnd(({ translationX, velocityX }) => {
      if (isSwipe(translationX, velocityX)) onSwipe(translationX > 0 ? "right" : "left");
    });
  return (
    <GestureDetector gesture={swipe}>
      <View {...view} />
    </GestureDetector>
  );
}
