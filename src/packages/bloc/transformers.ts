import {
  concatMap,
  debounceTime,
  exhaustMap,
  finalize,
  mergeMap,
  type Observable,
  Subject,
  switchMap,
  throttle,
  throttleTime,
} from "rxjs";

/**
 * Decides when the handler of a kind of event runs. Unsubscribing from a running handler cancels it:
 * what it still emits is ignored.
 */
export type Transformer = <Event>(
  events: Observable<Event>,
  run: (event: Event) => Observable<never>,
) => Observable<never>;

export const concurrent: Transformer = (events, run) => events.pipe(mergeMap(run));

/** Events run one at a time, in the order of arrival. */
export const sequential: Transformer = (events, run) => events.pipe(concatMap(run));

/** Events that arrive while one is being handled are dropped. */
export const droppable: Transformer = (events, run) => events.pipe(exhaustMap(run));

/**
 * While an event is being handled only the last of those that arrive waits. For whatever asks for news: one that
 * asks later brings what the others would have brought.
 */
export const lastWaits: Transformer = (events, run) => {
  const isFree = new Subject<void>();
  return events.pipe(
    throttle(() => isFree, { leading: true, trailing: true }),
    concatMap((event) => run(event).pipe(finalize(() => isFree.next()))),
  );
};

/** A new event cancels the running handler. */
export const restartable: Transformer = (events, run) => events.pipe(switchMap(run));

/** The last event of a burst runs once it has been quiet for `duration`, and cancels the running handler. */
export const debounce =
  (duration = 300): Transformer =>
  (events, run) =>
    events.pipe(debounceTime(duration), switchMap(run));

/** The first event of each `duration` runs, and cancels the running handler. */
export const throttleRestartable =
  (duration: number): Transformer =>
  (events, run) =>
    events.pipe(throttleTime(duration), switchMap(run));

/** The first event of each 100 ms runs, unless one is still being handled. */
export const throttleDroppable: Transformer = (events, run) =>
  events.pipe(throttleTime(100), exhaustMap(run));
