import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { type News, Value } from "@/packages/equality/value";
import { Bloc } from "./bloc";
import { Cubit } from "./cubit";
import { describeEvent, observeBlocs } from "./observer";
import { keepStatesIn, StoredState } from "./stored_state";
import {
  concurrent,
  debounce,
  droppable,
  lastWaits,
  restartable,
  sequential,
  throttleDroppable,
  throttleRestartable,
} from "./transformers";

class Work {
  constructor(
    readonly name: string,
    readonly takes = 50,
  ) {}
}

class Log extends Bloc<Work, readonly string[]> {
  constructor(transformer = concurrent) {
    super([]);
    this.on(
      Work,
      async ({ name, takes }, emit) => {
        emit([...this.state, `${name}+`]);
        await new Promise((resolve) => setTimeout(resolve, takes));
        if (name === "fails") throw new Error("broken");
        emit([...this.state, `${name}-`]);
      },
      transformer,
    );
  }
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  observeBlocs({});
});

describe("transformers", () => {
  // Three events 20 ms apart, each taking 50 ms, then a last one after a long pause.
  it.each([
    ["concurrent", concurrent, "a+ b+ c+ a- b- c- d+ d-"],
    ["sequential", sequential, "a+ a- b+ b- c+ c- d+ d-"],
    ["droppable", droppable, "a+ a- d+ d-"],
    ["lastWaits", lastWaits, "a+ a- c+ c- d+ d-"],
    ["restartable", restartable, "a+ b+ c+ c- d+ d-"],
    ["debounce", debounce(30), "c+ c- d+ d-"],
    ["throttleRestartable", throttleRestartable(30), "a+ c+ c- d+ d-"],
    ["throttleDroppable", throttleDroppable, "a+ a- d+ d-"],
  ])("%s", async (_, transformer, expected) => {
    const log = new Log(transformer);
    for (const name of ["a", "b", "c"]) {
      log.add(new Work(name));
      await vi.advanceTimersByTimeAsync(20);
    }
    await vi.advanceTimersByTimeAsync(1000);
    log.add(new Work("d"));
    await vi.advanceTimersByTimeAsync(1000);
    expect(log.state.join(" ")).toBe(expected);
  });
});

describe("containers", () => {
  it("say nothing more once closed, and take no more events", async () => {
    const log = new Log();
    log.add(new Work("a"));
    log.close();
    log.add(new Work("b"));
    await vi.advanceTimersByTimeAsync(100);
    expect(log.state).toEqual(["a+"]);
  });

  it("handle events in turn when that is their rule, and refuse one that they don't know", async () => {
    class Pause extends Work {}
    class Rest {}
    class InTurn extends Bloc<Work | Rest, readonly string[]> {
      constructor() {
        super([], sequential);
        const handle = async ({ name }: Work, emit: (state: readonly string[]) => void) => {
          emit([...this.state, `${name}+`]);
          await new Promise((resolve) => setTimeout(resolve, 50));
          emit([...this.state, `${name}-`]);
        };
        this.on(Pause, handle);
        this.on(Work, handle);
      }
    }
    const bloc = new InTurn();
    bloc.add(new Pause("a"));
    bloc.add(new Work("b"));
    await vi.advanceTimersByTimeAsync(200);
    expect(bloc.state.join(" ")).toBe("a+ a- b+ b-");
    expect(() => bloc.add(new Rest())).toThrow("InTurn doesn't know Rest");
  });

  it("go on after a handler failed, and report it", async () => {
    const errors: unknown[] = [];
    observeBlocs({ onError: (_, error) => errors.push(error) });
    const log = new Log(sequential);
    log.add(new Work("fails"));
    log.add(new Work("b"));
    await vi.advanceTimersByTimeAsync(200);
    expect(errors).toEqual([new Error("broken")]);
    expect(log.state).toEqual(["fails+", "b+", "b-"]);
  });

  class Counter extends Cubit<{ count: number }> {
    set(count: number) {
      this.emit({ count });
    }
  }

  it("drop a state that equals the current one, except the first", () => {
    const counter = new Counter({ count: 0 });
    const seen: number[] = [];
    counter.stream.subscribe(({ count }) => seen.push(count));
    for (const count of [0, 0, 1, 1, 0]) counter.set(count);
    expect(seen).toEqual([0, 1, 0]);
  });

  it("tell news once, also when the same comes again, and keep every state for who listens late", () => {
    class Sending extends Value {
      static override readonly toldOnce: News<Sending> = ["error"];
      readonly text: string = "";
      readonly error?: string;
    }
    class Sender extends Cubit<Sending> {
      change(changes: Partial<Pick<Sending, "text" | "error">>) {
        this.emit(this.state.copyWith(changes));
      }
    }
    const sender = new Sender(new Sending());
    let { moment } = sender;
    for (const error of ["offline", "offline", undefined, undefined]) sender.change({ error });
    sender.change({ text: "typed", error: "refused" });
    sender.change({ text: "typed on" });
    const told: (string | undefined)[] = [];
    while (moment.next) {
      moment = moment.next;
      told.push(moment.state.error);
    }
    expect(told).toEqual(["offline", "offline", undefined, "refused", undefined]);
    expect(sender.state.text).toBe("typed on");
  });

  it("tell every listener the same order, even when one of them causes the next state", () => {
    const counter = new Counter({ count: 0 });
    const seen: number[] = [];
    counter.stream.subscribe(({ count }) => count === 1 && counter.set(2));
    counter.stream.subscribe(({ count }) => seen.push(count));
    counter.set(1);
    expect(seen).toEqual([1, 2]);
  });

  it("restore a stored state, and take an unreadable one as none", () => {
    const texts = new Map<string, string>();
    keepStatesIn({
      read: (key) => texts.get(key),
      write: (key, value) => void texts.set(key, value),
      delete: (key) => void texts.delete(key),
    });
    const stored = new StoredState<{ count: number }>(
      "phone",
      "counter",
      (json) => ({ count: (json as { c: number }).c }),
      ({ count }) => (count < 0 ? undefined : { c: count }),
    );
    const counter = new Counter({ count: 0 });
    const stop = stored.follow(counter);
    counter.set(5);
    expect(stored.restore()).toEqual({ count: 5 });
    counter.set(-1);
    expect(stored.restore()).toBeUndefined();
    counter.set(6);
    stop();
    stored.delete();
    counter.set(7);
    expect(stored.restore()).toBeUndefined();
    texts.set("counter", "{half");
    expect(stored.restore()).toBeUndefined();
    expect(texts.has("counter")).toBe(false);
  });
});

it("names an event without showing what it carries", () => {
  class SignIn extends Value {
    readonly password = "secret";
  }
  class Open {
    toString = () => "Open(3)";
  }
  expect([new SignIn(), new Open()].map(describeEvent)).toEqual(["SignIn", "Open(3)"]);
});
