import { AppState } from "react-native";
import { distinctUntilChanged, filter, Observable, share } from "rxjs";

/** A paused app is out of sight; an inactive one is seen but does not have the user's attention. */
export type LifecycleState = "resumed" | "inactive" | "paused";

/** Every change from now on. */
export const lifecycle: Observable<LifecycleState> = new Observable<LifecycleState>(
  (subscriber) => {
    const subscriptions = [
      AppState.addEventListener("change", (state) => {
        if (state === "active") subscriber.next("resumed");
        else subscriber.next(state === "background" ? "paused" : "inactive");
      }),
      AppState.addEventListener("blur", () => subscriber.next("inactive")),
      AppState.addEventListener("focus", () => subscriber.next("resumed")),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  },
).pipe(distinctUntilChanged(), share());

/** Each return of the app to the front. */
export const resumed = lifecycle.pipe(filter((state) => state === "resumed"));
