import { type ReactNode, useEffect } from "react";
import Animated, {
  cancelAnimation,
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from "react-native-reanimated";
import { material } from "../tokens/material";

const rhythm = {
  duration: 500,
  easing: Easing.bezier(...material.curves.easeInOut),
  reduceMotion: ReduceMotion.Never,
};

/** Lets its content pulse, also for those who asked for little motion: it calls for attention. */
export function ScaleAnimationCycle({ children }: { children: ReactNode }) {
  const scale = useSharedValue(0.8);
  useEffect(() => {
    scale.set(withRepeat(withTiming(1, rhythm), -1, true, undefined, ReduceMotion.Never));
    return () => cancelAnimation(scale);
  }, [scale]);
  const style = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return <Animated.View style={style}>{children}</Animated.View>;
}
