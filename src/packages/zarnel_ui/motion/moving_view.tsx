import { StyleSheet, type ViewProps, type ViewStyle } from "react-native";
import { AnimatedView, keyframes } from "./keyframes";
import { useReducedMotion } from "./use_reduced_motion";

interface Motion {
  /** How the view is turned, moved and scaled at each part of the way: "from", "50%", "to". */
  transform: Readonly<Record<string, string>>;
  ms: number;
  curve?: "linear" | "ease-in-out";
  /** Goes back the way it came instead of starting over. */
  isMirrored?: boolean;
}

/** Makes the motion of `MovingView`s, once for all that move alike. */
export function moves({ transform, ms, curve = "linear", isMirrored = false }: Motion): ViewStyle {
  const frames = Object.entries(transform).map(([part, transform]) => [part, { transform }]);
  const style = {
    ...keyframes(Object.fromEntries(frames)),
    animationDuration: `${ms}ms`,
    animationTimingFunction: curve,
    animationIterationCount: "infinite",
    animationDirection: isMirrored ? "alternate" : "normal",
  };
  return StyleSheet.create({ motion: style as ViewStyle }).motion;
}

/** Moves for as long as it is shown, but not for those who asked for little motion. */
export function MovingView({ motion, style, ...view }: ViewProps & { motion: ViewStyle }) {
  const isStill = useReducedMotion();
  return <AnimatedView {...view} style={[style, !isStill && motion]} />;
}
