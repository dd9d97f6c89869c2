import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import { viewOnDemand } from "@/packages/on_demand/view_on_demand";
import { useReducedMotion } from "../motion/use_reduced_motion";
import { type Particle, throwConfetti } from "./particles";

/** Few people ever see confetti. When it can't be had, nobody misses it. */
const Burst = viewOnDemand(
  () => import("./burst"),
  "Burst",
  undefined,
  ({ onEnd }) => onEnd(),
);

interface ConfettiWrapperProps {
  /** Gets a function that starts the celebration. */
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

const styles = StyleSheet.create({ stack: { flex: 1 } });
