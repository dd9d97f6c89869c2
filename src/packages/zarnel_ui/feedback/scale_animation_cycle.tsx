import type { ReactNode } from "react";
import { MovingView, moves } from "../motion/moving_view";

/** Lets its content pulse: it calls for attention. */
export function ScaleAnimationCycle({ children }: { children: ReactNode }) {
  return <MovingView motion={pulsing}>{children}</MovingView>;
}

const pulsing = moves({
  frames: { from: { transform: "scale(0.8)" }, to: { transform: "scale(1)" } },
  ms: 500,
  curve: "ease-in-out",
  isMirrored: true,
});
