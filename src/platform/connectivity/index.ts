import {
  asyncScheduler,
  distinctUntilChanged,
  fromEvent,
  map,
  merge,
  type Observable,
  observeOn,
  of,
} from "rxjs";

/** Undefined when nobody can tell. */
export async function hasInternetConnection(): Promise<boolean | undefined> {
  return typeof navigator === "undefined" ? undefined : navigator.onLine;
}

/** Whether the device is online: the present status soon after subscribing, then every change. */
export const connectivity: Observable<boolean> =
  typeof window === "undefined"
    ? of(true).pipe(observeOn(asyncScheduler))
    : merge(of(null), fromEvent(window, "online"), fromEvent(window, "offline")).pipe(
        observeOn(asyncScheduler),
        map(() => navigator.onLine),
        distinctUntilChanged(),
      );
