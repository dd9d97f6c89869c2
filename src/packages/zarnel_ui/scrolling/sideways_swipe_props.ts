import type { ViewProps } from "react-native";

export interface SidewaysSwipeProps extends ViewProps {
  onSwipe: (direction: "left" | "right") => void;
}

/** A swipe goes far enough, or is short and fast. Distances are in pixels, speeds in pixels a second. */
export const isSwipe = (distance: number, speed: number) =>
  Math.abs(distance) >= 60 || (Math.abs(distance) >= 30 && Math.abs(speed) >= 500);
