import { type Observable, Subject, type Subscription } from "rxjs";
import { same } from "@/packages/equality/same";
import { blocObserver } from "./observer";

// biome-ignore lint/suspicious/noExplicitAny: containers of any state
export type AnyCubit = Cubit<any>;

export interface Moment<State> {
  readonly state: State;
  readonly next?: Moment<State>;
}

/** A state container: method calls in, immutable states out. */
export abstract class Cubit<State> {
  readonly stream: Observable<State>;

  private current: Moment<State>;
  private hasEmitted = false;
  private closed = false;
  private readonly states = new Subject<State>();
  private readonly undelivered: State[] = [];
  private readonly subscriptions: Subscription[] = [];

  constructor(initial: State) {
    this.current = { state: initial };
    this.stream = this.states.asObservable();
  }

  get state(): State {
    return this.current.state;
  }

  /** Whoever keeps the moment finds every later state from there. */
  get moment(): Moment<State> {
    return this.current;
  }

  get isClosed(): boolean {
    return this.closed;
  }

  /** A state that equals the current one is no change. */
  protected emit(next: State): void {
    if (this.isClosed) return;
    const previous = this.state;
    if (this.hasEmitted && same(previous, next)) return;
    this.hasEmitted = true;
    this.current = Object.assign(this.current, { next: { state: next } }).next;
    blocObserver().onChange?.(this, previous, next);
    this.deliver(next);
  }

  protected follow<T>(source: Observable<T>, next: (value: T) => void): void {
    this.subscriptions.push(source.subscribe({ next, error: (error) => this.reportError(error) }));
  }

  protected reportError(error: unknown): void {
    blocObserver().onError?.(this, error);
  }

  close(): void {
    this.closed = true;
    for (const subscription of this.subscriptions) subscription.unsubscribe();
    this.states.complete();
  }

  /** A listener may emit in turn. The queue lets every listener see the states in the same order. */
  private deliver(next: State): void {
    this.undelivered.push(next);
    if (this.undelivered.length > 1) return;
    while (this.undelivered.length > 0) {
      this.states.next(this.undelivered[0] as State);
      this.undelivered.shift();
    }
  }
}
