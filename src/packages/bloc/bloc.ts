import { Observable, Subject } from "rxjs";
import { Cubit } from "./cubit";
import { blocObserver } from "./observer";
import { concurrent, type Transformer } from "./transformers";

// biome-ignore lint/suspicious/noExplicitAny: any constructor will do, abstract ones included
type EventClass<Event> = abstract new (...args: any[]) => Event;

export type Emit<State> = (next: State) => void;

/** A state container that is driven by events. */
export abstract class Bloc<Event extends object, State> extends Cubit<State> {
  private readonly events = new Subject<Event>();

  add(event: Event): void {
    if (this.isClosed) return;
    blocObserver().onEvent?.(this, event);
    this.events.next(event);
  }

  /**
   * Handles the events of a class and its subclasses. A handler emits through its own `emit`, which
   * goes dead when a newer event replaces the handler or the container closes.
   */
  protected on<E extends Event>(
    type: EventClass<E>,
    handler: (event: E, emit: Emit<State>) => void | Promise<void>,
    transformer: Transformer = concurrent,
  ): void {
    const matching = new Observable<E>((subscriber) =>
      this.events.subscribe((event) => {
        if (event instanceof type) subscriber.next(event);
      }),
    );
    this.follow(
      transformer(matching, (event) => this.run(event, handler)),
      () => {},
    );
  }

  /** The place to end loading flags after an error that the handler did not expect. */
  protected onHandlerFailed(_event: Event, _emit: Emit<State>): void {}

  override close(): void {
    this.events.complete();
    super.close();
  }

  private run<E extends Event>(
    event: E,
    handler: (event: E, emit: Emit<State>) => void | Promise<void>,
  ): Observable<never> {
    return new Observable<never>((subscriber) => {
      const emit: Emit<State> = (next) => {
        if (!subscriber.closed) this.emit(next);
      };
      const handle = async () => handler(event, emit);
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
