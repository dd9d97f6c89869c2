import { endWith, filter, ignoreElements, merge, throttle, timer } from "rxjs";
import { lifecycle } from "@/platform/lifecycle";
import type { Cubit } from "./cubit";
import { reportError } from "./observer";

/** A box of texts that outlives the process. */
interface StateBox {
  read(key: string): string | undefined;
  write(key: string, value: string): void;
  delete(key: string): void;
}

/** Whom a state belongs to. "Log out" deletes all that is a person's. */
type Owner = "phone" | "person";

let boxes: Partial<Record<Owner, StateBox>> = {};

export function keepStatesIn(phone: StateBox, person = phone): void {
  boxes = { phone, person };
}

/**
 * Keeps a container's state between runs. The key is written out, because the names of classes don't
 * survive the build.
 *
 *     const draft = new StoredState("person", "Draft", fromJson, toJson);
 *
 *     constructor() {
 *       super(draft.restore() ?? new Draft());
 *       draft.follow(this);
 *     }
 */
export class StoredState<State> {
  constructor(
    private readonly owner: Owner,
    private readonly key: string,
    private readonly fromJson: (json: unknown) => State | undefined,
    private readonly toJson: (state: State) => unknown,
  ) {}

  /** A stored state that can't be read counts as none. */
  restore(): State | undefined {
    const text = this.box?.read(this.key);
    if (text === undefined) return undefined;
    try {
      return this.fromJson(JSON.parse(text));
    } catch (error) {
      this.delete();
      reportError(error);
      return undefined;
    }
  }

  /**
   * Writes every state until the function that it gives is called; a state written as undefined removes
   * the stored one. A large one that changes with each key typed may be written less often, and not while
   * the key is still waited for: `everyMs`. Whoever leaves the app or closes the container loses nothing.
   */
  follow(container: Cubit<State>, { everyMs = 0 } = {}): () => void {
    const isLeft = lifecycle.pipe(filter((state) => state === "paused"));
    const isOver = container.stream.pipe(ignoreElements(), endWith(undefined));
    const rule = { leading: false, trailing: true };
    const states = everyMs
      ? container.stream.pipe(throttle(() => merge(timer(everyMs), isLeft, isOver), rule))
      : container.stream;
    const subscription = states.subscribe((state) => {
      const json = this.toJson(state);
      if (json === undefined) this.delete();
      else this.box?.write(this.key, JSON.stringify(json));
    });
    return () => subscription.unsubscribe();
  }

  delete(): void {
    this.box?.delete(this.key);
  }

  private get box(): StateBox | undefined {
    return boxes[this.owner];
  }
}
