import type { ViewProps } from "react-native";

export interface SidewaysSwipeProps extends ViewProps {
  onSwipe: (direction: "left" | "right") => void;
}

/** Far enough, or a short one that was fast; in pixels, and pixels a second. */
export const isSwipe = (distance: number, speed: number) =>
  Math.abs(distance) >= 60 || (Math.abs(distance) >= 30 && Math.abs(speed) >= 500);
