import { type ReactNode, useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { zarnelColorsPalette as colors } from "../tokens/colors";

const room = 30;
const circle = 24;
const reach = 30;
const bubbles = [0, 60, 120, 180, 240, 300];

/** Lets a ring and some bubbles burst around its content in the moment that it becomes liked. */
export function LikeBurst({ isLiked, children }: { isLiked: boolean; children: ReactNode }) {
  const time = useSharedValue(1);
  const wasLiked = useRef(isLiked);
  useEffect(() => {
    if (isLiked && !wasLiked.current) {
      time.set(0);
      time.set(withTiming(1, { duration: 1000 }));
    }
    wasLiked.current = isLiked;
  }, [isLiked, time]);

  const heart = useAnimatedStyle(() => {
    const now = Math.min(1, time.get() * 2);
    return { transform: [{ scale: 1 - 0.6 * Math.cos(now * Math.PI * 2.5) * (1 - now) }] };
  });
  const ring = useAnimatedStyle(() => {
    const now = Math.min(1, time.get() * 2.5);
    return {
      opacity: now < 1 ? 1 : 0,
      borderWidth: (circle / 2) * (1 - now),
      transform: [{ scale: now }],
    };
  });

  return (
    <View style={styles.room}>
      <Animated.View style={[styles.ring, ring]} />
      {bubbles.map((angle) => (
        <Bubble key={angle} angle={angle} time={time} />
      ))}
      <Animated.View style={heart}>{children}</Animated.View>
    </View>
  );
}

function Bubble({ angle, time }: { angle: number; time: SharedValue<number> }) {
  const flight = useAnimatedStyle(() => {
    const now = time.get();
    return {
      opacity: now > 0.15 && now < 1 ? 1 - now : 0,
      transform: [
        { rotate: `${angle}deg` },
        { translateY: -reach * Math.sqrt(now) },
        { scale: 1 - now / 2 },
      ],
    };
  });
  const color = angle % 120 === 0 ? colors.secondary : colors.warning;
  return <Animated.View style={[styles.bubble, { backgroundColor: color }, flight]} />;
}

const styles = StyleSheet.create({
  room: { width: room, height: room, alignItems: "center", justifyContent: "center" },
  ring: {
    position: "absolute",
    width: circle,
    height: circle,
    borderRadius: circle / 2,
    borderColor: colors.secondary,
  },
  bubble: { position: "absolute", width: 5, height: 5, borderRadius: 2.5 },
});
