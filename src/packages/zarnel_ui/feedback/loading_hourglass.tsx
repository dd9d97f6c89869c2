import { useEffect } from "react";
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from "react-native-reanimated";
import { ZPicture } from "../z_picture";

const size = 66;

/** An hourglass that turns over again and again. */
export function LoadingHourglass() {
  const turn = useSharedValue(0);
  useEffect(() => {
    const easing = Easing.inOut(Easing.elastic(1));
    turn.set(withRepeat(withTiming(1, { duration: 1500, easing }), -1));
    return () => cancelAnimation(turn);
  }, [turn]);
  const style = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get() * 360}deg` }] }));
  return (
    <Animated.View style={style}>
      <ZPicture path="assets/images/hourglass.svg" width={size} height={size} />
    </Animated.View>
  );
}
