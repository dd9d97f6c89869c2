import { Subject } from "rxjs";

/**
 * Somebody wants to try again. All that has failed hears of it, wherever it stands: whoever has tapped once needn't
 * look for what else is missing.
 */
export const nextTry = new Subject<void>();

/** For a button above something that hears of the next try itself. */
export const byItself = (): void => {};
