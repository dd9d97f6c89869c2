import {
  distinctUntilChanged,
  filter,
  fromEvent,
  map,
  merge,
  NEVER,
  type Observable,
  share,
} from "rxjs";
import type { LifecycleState } from "./lifecycle_state";

export type { LifecycleState } from "./lifecycle_state";

/** Tells every change from now on. */
export const lifecycle: Observable<LifecycleState> =
  typeof document === "undefined"
    ? NEVER
    : merge(fromEvent(document, "visibilitychange"), fromEvent(window, "pagehide")).pipe(
        map((event) => (event.type === "pagehide" || document.hidden ? "paused" : "resumed")),
        distinctUntilChanged(),
        share(),
      );

/** Tells each return of the app to the front. */
export const resumed = lifecycle.pipe(filter((state) => state === "resumed"));
