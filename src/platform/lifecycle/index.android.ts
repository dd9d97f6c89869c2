import { AppState } from "react-native";
import { distinctUntilChanged, filter, Observable, share } from "rxjs";
import type { LifecycleState } from "./lifecycle_state";

export type { LifecycleState } from "./lifecycle_state";

/** Tells every change from now on. */
export const lifecycle: Observable<LifecycleState> = new Observable<LifecycleState>(
  (subscriber) => {
    let isSeen = AppState.currentState === "active";
    let hasFocus = true;
    const tell = () => {
      if (isSeen) lookAtTimeZone();
      if (!isSeen) subscriber.next("paused");
      // The app comes into sight before it may read the clipboard, for one.
      else subscriber.next(hasFocus ? "resumed" : "inactive");
    };
    const subscriptions = [
      AppState.addEventListener("change", (state) => {
        isSeen = state === "active";
        tell();
      }),
      AppState.addEventListener("blur", () => {
        hasFocus = false;
        tell();
      }),
      AppState.addEventListener("focus", () => {
        hasFocus = true;
        tell();
      }),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  },
).pipe(distinctUntilChanged(), share());

const dayMs = 86_400_000;

/**
 * The engine keeps the time zone, and React Native 0.86 never tells it of another one. It finds out by itself when it
 * is asked for the hour of a day that it doesn't know yet. Try without this when the package is updated.
 */
function lookAtTimeZone(): void {
  const days = 365 * (1 + 9 * Math.random());
  new Date(Date.now() + days * dayMs).getHours();
}

/** Tells each return of the app to the front. */
export const resumed = lifecycle.pipe(filter((state) => state === "resumed"));
