import { asapScheduler, Observable, observeOn, Subject } from "rxjs";

/** Tells whoever listens at that moment, soon after the call and in its order. */
export class ChangeStream<T> extends Observable<T> {
  readonly #changes: Subject<T>;

  constructor() {
    const changes = new Subject<T>();
    super((listener) => changes.pipe(observeOn(asapScheduler)).subscribe(listener));
    this.#changes = changes;
  }

  publish(change: T): void {
    this.#changes.next(change);
  }
}
