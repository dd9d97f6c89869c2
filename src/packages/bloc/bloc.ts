import { Observable, Subject } from "rxjs";
import { Cubit } from "./cubit";
import { blocObserver } from "./observer";
import { concurrent, type Transformer } from "./transformers";

// biome-ignore lint/suspicious/noExplicitAny: any constructor will do, abstract ones included
export type EventClass<Event> = abstract new (...args: any[]) => Event;

export type Emit<State> = (next: State) => void;

type Handler<Event, State> = (event: Event, emit: Emit<State>) => void | Promise<void>;

/** Events whose handlers run by one rule together: with `sequential`, each waits for the one before. */
type Lane<Event> = Subject<Event>;

/** When a handler runs: by a rule of its own, or in a lane with others. */
export type Order<Event> = Transformer | Lane<Event>;

interface Row<Event, State> {
  readonly type: EventClass<Event>;
  readonly handler: Handler<Event, State>;
  readonly lane: Lane<Event>;
}

/** A state container that is driven by events. */
export abstract class Bloc<Event extends object, State> extends Cubit<State> {
  private readonly rows: Row<Event, State>[] = [];

  /** Every event has a handler; one that is to do nothing has an empty one. */
  add(event: Event): void {
    if (this.isClosed) return;
    const row = this.rowOf(event);
    if (!row) throw new Error(`${this.constructor.name} doesn't know ${event.constructor.name}`);
    blocObserver().onEvent?.(this, event);
    row.lane.next(event);
  }

  /**
   * Handles the events of a class and its subclasses. A handler emits through its own `emit`, which
   * goes dead when a newer event replaces the handler or the container closes. Events that take turns
   * with each other share a lane:
   *
   *     const inTurn = this.lane(sequential);
   *     this.on(LoggedIn, (event, emit) => this.signIn(event, emit), inTurn);
   *     this.on(LoggedOut, (_, emit) => this.signOut(emit), inTurn);
   */
  protected on<E extends Event>(
    type: EventClass<E>,
    handler: Handler<E, State>,
    order: Order<Event> = concurrent,
  ): void {
    const lane = order instanceof Subject ? order : this.lane(order);
    this.rows.push({ type, handler: handler as Handler<Event, State>, lane });
  }

  protected lane(transformer: Transformer): Lane<Event> {
    const lane = new Subject<Event>();
    this.follow(
      transformer(lane, (event) => this.run(event)),
      () => {},
    );
    return lane;
  }

  /** The place to end loading flags after an error that the handler did not expect. */
  protected onHandlerFailed(_event: Event, _emit: Emit<State>): void {}

  override close(): void {
    for (const { lane } of this.rows) lane.complete();
    super.close();
  }

  private rowOf(event: Event): Row<Event, State> | undefined {
    return this.rows.find(({ type }) => event instanceof type);
  }

  private run(event: Event): Observable<never> {
    return new Observable<never>((subscriber) => {
      const emit: Emit<State> = (next) => {
        if (!subscriber.closed) this.emit(next);
      };
      const handle = async () => this.rowOf(event)?.handler(event, emit);
      handle()
        .catch((error) => {
          if (subscriber.closed) return;
          blocObserver().onError?.(this, error, true);
          this.onHandlerFailed(event, emit);
        })
        .finally(() => subscriber.complete());
    });
  }
}
