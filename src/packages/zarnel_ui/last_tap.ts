/** On the clock of `performance.now()`. */
const last = { tap: Number.NEGATIVE_INFINITY, use: Number.NEGATIVE_INFINITY };

/** When somebody last tapped something, sent a field off by the keyboard or pulled a page down. */
export const lastTapAt = (): number => last.tap;

/** When somebody last did anything, such as going into a field. */
export const lastUseAt = (): number => last.use;

export function noteUse(): void {
  last.use = performance.now();
}

export function noteTap(): void {
  noteUse();
  last.tap = last.use;
}

/** What follows is nobody's wish. */
export function forgetTap(): void {
  last.tap = Number.NEGATIVE_INFINITY;
}

/** An action that counts as a tap; without an action there is none. */
export const asTap = <Given extends unknown[]>(act: ((...given: Given) => void) | undefined) =>
  act &&
  ((...given: Given) => {
    noteTap();
    act(...given);
  });
