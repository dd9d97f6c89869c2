const never = Number.NEGATIVE_INFINITY;
/** On the clock of `performance.now()`. */
const last = { tap: never, tapEnds: never, use: never };

/** What is asked for so soon after a tap was asked for by that. */
const soonMs = 1000;

/** When somebody last did anything, such as going into a field. */
export const lastUseAt = (): number => last.use;

export function noteUse(): void {
  last.use = performance.now();
}

/** Somebody has tapped something, sent a field off by the keyboard or pulled a page down. */
export function noteTap(): void {
  noteUse();
  last.tap = last.use;
  last.tapEnds = last.tap + soonMs;
}

/** What follows is nobody's wish. */
export function forgetTap(): void {
  last.tap = never;
  last.tapEnds = never;
}

/** Whether somebody's tap has led to what happened at this time. */
export const followsTap = (time: number): boolean => time >= last.tap && time < last.tapEnds;

/** What a tap opens may be long on its way. The tap goes on with it. */
export async function stretchTap(way: Promise<void>): Promise<void> {
  const { tap } = last;
  const start = performance.now();
  await way;
  if (tap === last.tap) last.tapEnds += performance.now() - start;
}

/** An action that counts as a tap; without an action there is none. */
export const asTap = <Given extends unknown[]>(act: ((...given: Given) => void) | undefined) =>
  act &&
  ((...given: Given) => {
    noteTap();
    act(...given);
  });
