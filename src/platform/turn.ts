import { createUuid } from "./ids";
import { preferences } from "./preferences";

const key = "turn";

/**
 * A phone goes from hand to hand, and a browser's windows share what it keeps. A new turn begins when somebody signs
 * in and when somebody logs out, in whatever window.
 */
export const presentTurn = () => preferences.read(key);

/** The turn that this window is part of. */
let own = presentTurn();

export function beginTurn(): void {
  own = createUuid();
  void preferences.write(key, own);
}

/** Another window has begun a new one: what is kept by now is no business of whoever is shown in this one. */
export const isTurnOver = () => presentTurn() !== own;
