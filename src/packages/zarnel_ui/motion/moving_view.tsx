import type { Ref } from "react";
import { StyleSheet, type View, type ViewProps, type ViewStyle } from "react-native";
import { useIsPageInFront } from "../use_is_page_in_front";
import type { Frames } from "./frames";
import { AnimatedView, keyframes } from "./keyframes";
import { useReducedMotion } from "./use_reduced_motion";

interface Motion {
  frames: Frames;
  ms: number;
  curve?: "linear" | "ease-in" | "ease-in-out";
  /** The motion happens once and stays as it ends, instead of going on for as long as the view is there. */
  isOnce?: boolean;
  /** The motion goes back the way it came instead of starting over. */
  isMirrored?: boolean;
}

/** Makes the motion of `MovingView`s, once for all that move alike. */
export function moves({
  frames,
  ms,
  curve = "linear",
  isOnce = false,
  isMirrored = false,
}: Motion): ViewStyle {
  const style = {
    ...keyframes(frames),
    animationDuration: `${ms}ms`,
    animationTimingFunction: curve,
    animationIterationCount: isOnce ? 1 : "infinite",
    animationFillMode: isOnce ? "both" : "none",
    animationDirection: isMirrored ? "alternate" : "normal",
  };
  return StyleSheet.create({ motion: style as ViewStyle }).motion;
}

const isEndless = (motion?: { animationIterationCount?: unknown }) =>
  motion?.animationIterationCount === "infinite";

interface MovingViewProps extends ViewProps {
  ref?: Ref<View>;
  /** Another motion begins at once. */
  motion: ViewStyle | undefined;
}

/**
 * The view moves by itself, but not for those who asked for little motion. What would go on for ever rests
 * while another page covers it.
 */
export function MovingView({ motion, style, ...view }: MovingViewProps) {
  const isInFront = useIsPageInFront();
  const isStill = useReducedMotion() || (!isInFront && isEndless(motion as object));
  return <AnimatedView {...view} style={[style, !isStill && motion]} />;
}
