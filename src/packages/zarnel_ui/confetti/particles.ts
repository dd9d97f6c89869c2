import { primary, zarnelColorsPalette } from "../tokens/colors";

const materialPink = "#E91E63";
const materialDeepOrange = "#FF5722";
const colors = [
  primary.main,
  zarnelColorsPalette.secondary,
  materialPink,
  materialDeepOrange,
] as const;

/** The confetti comes from there, as a share of the width, and is thrown in this direction: 90° is down. */
const emitters = [
  { at: 1, degrees: 120, chance: 0.03 },
  { at: 0.5, degrees: 90, chance: 0.03 },
  { at: 0, degrees: 60, chance: 0.05 },
];

const framesPerSecond = 60;
const throwingSeconds = 6;
/** After its start even the slowest piece has left the screen by then. */
const fallingSeconds = 6;
const piecesAtOnce = 5;

/** Counted in frames, over all pieces. */
export const duration = (throwingSeconds + fallingSeconds) * framesPerSecond;

/** Speeds are in pixels a frame. */
export interface Particle {
  start: number;
  at: number;
  speedX: number;
  speedY: number;
  width: number;
  height: number;
  color: string;
  spin: number;
}

const between = (least: number, most: number) => least + Math.random() * (most - least);

/** One burst: in each frame every emitter may throw a handful. */
export function throwConfetti(): Particle[] {
  const frames = Array.from({ length: throwingSeconds * framesPerSecond }, (_, frame) => frame);
  return frames.flatMap((start) =>
    emitters.flatMap(({ at, degrees, chance }) =>
      Math.random() < chance
        ? Array.from({ length: piecesAtOnce }, () => particle(start, at, degrees))
        : [],
    ),
  );
}

function particle(start: number, at: number, degrees: number): Particle {
  const force = between(10, 25);
  const angle = ((degrees + between(-12, 12)) * Math.PI) / 180;
  return {
    start,
    at,
    speedX: force * Math.cos(angle),
    speedY: force * Math.sin(angle),
    width: between(10, 20),
    height: between(5, 10),
    color: colors[Math.floor(Math.random() * colors.length)]!,
    spin: between(2, 8),
  };
}

const drag = 0.05;
const gravity = 0.2;
const fallingSpeed = gravity / drag;

/** How far a piece has come after this many frames: the air slows its throw, and it falls steadily in the end. */
export function wayOf({ speedX, speedY }: Particle, frames: number): { x: number; y: number } {
  "worklet";
  const thrown = (1 - Math.exp(-drag * frames)) / drag;
  return { x: speedX * thrown, y: fallingSpeed * frames + (speedY - fallingSpeed) * thrown };
}
