import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { useScreenSize } from "../screen_size";
import { duration, type Particle, wayOf } from "./particles";

interface BurstProps {
  particles: readonly Particle[];
  onEnd: () => void;
}

/** Confetti in the air. */
export function Burst({ particles, onEnd }: BurstProps) {
  const frame = useSharedValue(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a burst runs once
  useEffect(() => {
    const timing = { duration: (duration / 60) * 1000, easing: Easing.linear };
    frame.set(
      withTiming(duration, timing, (isFinished) => {
        if (isFinished) scheduleOnRN(onEnd);
      }),
    );
  }, []);

  return (
    <View aria-hidden style={[StyleSheet.absoluteFill, styles.sky]}>
      {particles.map((particle, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
        <Piece key={index} particle={particle} frame={frame} />
      ))}
    </View>
  );
}

function Piece({ particle, frame }: { particle: Particle; frame: SharedValue<number> }) {
  const room = useScreenSize();
  const style = useAnimatedStyle(() => {
    const age = frame.get() - particle.start;
    const { x, y } = wayOf(particle, Math.max(0, age));
    return {
      opacity: age > 0 && y < room.height ? 1 : 0,
      transform: [
        { translateX: particle.at * room.width + x },
        { translateY: y },
        { rotateZ: `${age * particle.spin}deg` },
        { rotateX: `${age * particle.spin * 2}deg` },
      ],
    };
  });
  const { width, height, color } = particle;
  return <Animated.View style={[styles.piece, { width, height, backgroundColor: color }, style]} />;
}

const styles = StyleSheet.create({
  sky: { overflow: "hidden", pointerEvents: "none" },
  piece: { position: "absolute", top: -20, left: 0 },
});
