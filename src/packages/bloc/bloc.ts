import { Observable, Subject } from "rxjs";
import { Cubit } from "./cubit";
import { blocObserver } from "./observer";
import type { TypeOf } from "./scope";
import { concurrent, type Transformer } from "./transformers";

export type Emit<State> = (next: State) => void;

type Handler<Event, State> = (event: Event, emit: Emit<State>) => void | Promise<void>;

interface Row<Event, State> {
  readonly type: TypeOf<Event>;
  readonly handler: Handler<Event, State>;
  readonly events: Subject<Event>;
}

/**
 * A state container that is driven by events:
 *
 *     super(new SignedOut(), sequential);
 *     this.on(LoggedIn, (event, emit) => this.signIn(event, emit));
 *     this.on(LoggedOut, (_, emit) => this.signOut(emit));
 */
export abstract class Bloc<Event extends object, State> extends Cubit<State> {
  private readonly rows: Row<Event, State>[] = [];
  private readonly shared: Subject<Event>;

  /** The rule holds for all events together: with `sequential`, each waits for the one before. */
  constructor(initial: State, rule: Transformer = concurrent) {
    super(initial);
    this.shared = this.eventsBy(rule);
  }

  /** Every event has a handler; one that is to do nothing has an empty one. */
  add(event: Event): void {
    if (this.isClosed) return;
    const { events } = this.rowOf(event);
    blocObserver().onEvent?.(this, event);
    events.next(event);
  }

  /**
   * Handles the events of a class and its subclasses, by the container's rule or by one of their own. A
   * handler emits through its own `emit`, which goes dead when a newer event replaces the handler or the
   * container closes.
   */
  protected on<E extends Event>(
    type: TypeOf<E>,
    handler: Handler<E, State>,
    rule?: Transformer,
  ): void {
    const events = rule ? this.eventsBy(rule) : this.shared;
    this.rows.push({ type, handler: handler as Handler<Event, State>, events });
  }

  /** Lets a handler run another event's handler as a part of its own work. */
  protected async handleEvent(event: Event, emit: Emit<State>): Promise<void> {
    await this.rowOf(event).handler(event, emit);
  }

  override close(): void {
    for (const { events } of this.rows) events.complete();
    super.close();
  }

  private eventsBy(rule: Transformer): Subject<Event> {
    const events = new Subject<Event>();
    this.follow(
      rule(events, (event) => this.run(event)),
      () => {},
    );
    return events;
  }

  private rowOf(event: Event): Row<Event, State> {
    const row = this.rows.find(({ type }) => event instanceof type);
    if (!row) throw new Error(`${this.constructor.name} doesn't know ${event.constructor.name}`);
    return row;
  }

  private run(event: Event): Observable<never> {
    return new Observable<never>((subscriber) => {
      const emit: Emit<State> = (next) => {
        if (!subscriber.closed) this.emit(next);
      };
      this.handleEvent(event, emit)
        .catch((error) => {
          if (!subscriber.closed) blocObserver().onError?.(this, error, true);
        })
        .finally(() => subscriber.complete());
    });
  }
}
