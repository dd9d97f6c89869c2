/** On the clock of `performance.now()`. */
let tappedAt = Number.NEGATIVE_INFINITY;

/** When somebody last tapped something, went into a field, sent it off by the keyboard or pulled a page down. */
export const lastTapAt = (): number => tappedAt;

export function noteTap(): void {
  tappedAt = performance.now();
}

/** An action that counts as a tap; without an action there is none. */
export const asTap = <Given extends unknown[]>(act: ((...given: Given) => void) | undefined) =>
  act &&
  ((...given: Given) => {
    noteTap();
    act(...given);
  });
