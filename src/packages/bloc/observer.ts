import type { AnyCubit } from "./cubit";

export interface BlocObserver {
  onEvent?(bloc: AnyCubit, event: object): void;
  onChange?(bloc: AnyCubit, previous: unknown, next: unknown): void;
  /** An unexpected error escaped a handler; any other one was met by the container itself. */
  onError?(bloc: AnyCubit | undefined, error: unknown, isUnexpected?: boolean): void;
}

const silent: BlocObserver = {};
let observer = silent;

export function observeBlocs(next: BlocObserver): void {
  observer = next;
}

export function blocObserver(): BlocObserver {
  return observer;
}

/** Reports an error that was met outside of any container. */
export function reportError(error: unknown): void {
  observer.onError?.(undefined, error);
}

/** Events may carry passwords or private messages, so only those that define a text form show more than their name. */
export function describeEvent(event: object): string {
  return Object.prototype.toString === event.toString ? event.constructor.name : event.toString();
}
