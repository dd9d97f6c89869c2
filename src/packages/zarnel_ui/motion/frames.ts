/** How a view looks at one part of its way. */
interface Frame {
  /** Written as in a browser's style: "translateY(10px) scale(0.5)". */
  transform?: string;
  opacity?: number;
  borderWidth?: number;
}

/** Frames by their part of the way: "from", "50%", "to". */
export type Frames = Readonly<Record<string, Frame>>;

const steps = 40;

/** The frames of a motion that follows a formula. It gets the part of the way, from 0 to 1. */
export function framesOf(frameAt: (part: number) => Frame): Frames {
  const parts = Array.from({ length: steps + 1 }, (_, step) => step / steps);
  return Object.fromEntries(parts.map((part) => [`${part * 100}%`, frameAt(part)]));
}

/** A full turn whose pace follows a curve. */
export const fullTurn = (curve: (part: number) => number): Frames =>
  framesOf((part) => ({ transform: `rotate(${curve(part) * 360}deg)` }));

/** The view comes into sight. */
export const fadingIn: Frames = { from: { opacity: 0 }, to: { opacity: 1 } };
export const fadingOut: Frames = { from: { opacity: 1 }, to: { opacity: 0 } };

/** The view grows out of nothing. */
export const growing: Frames = { from: { transform: "scale(0)" }, to: { transform: "scale(1)" } };
