import { type ReactNode, useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { useReducedMotion } from "../motion/use_reduced_motion";
import { useScreenSize } from "../screen_size";
import { duration, type Particle, throwConfetti, wayOf } from "./particles";

interface ConfettiWrapperProps {
  /** Receives how to start the celebration. */
  children: (play: () => void) => ReactNode;
}

/** Lets confetti rain over what is inside. */
export function ConfettiWrapper({ children }: ConfettiWrapperProps) {
  const [particles, setParticles] = useState<readonly Particle[]>([]);
  const isStill = useReducedMotion();
  const play = () => {
    if (!isStill) setParticles(throwConfetti());
  };
  return (
    <View style={styles.stack}>
      {children(play)}
      {particles.length > 0 && (
        <Burst particles={particles} onEnd={() => setParticles([])} key={particles[0]?.speedX} />
      )}
    </View>
  );
}

interface BurstProps {
  particles: readonly Particle[];
  onEnd: () => void;
}

function Burst({ particles, onEnd }: BurstProps) {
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
  stack: { flex: 1 },
  sky: { overflow: "hidden", pointerEvents: "none" },
  piece: { position: "absolute", top: -20, left: 0 },
});
