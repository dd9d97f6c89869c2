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

/** What a state is: the phone's, whoever uses it, or somebody's unfinished work, which "Log out" deletes. */
type Kind = "phone" | "unfinished";

let boxes: Partial<Record<Kind, StateBox>> = {};

export function keepStatesIn(phone: StateBox, unfinished = phone): void {
  boxes = { phone, unfinished };
}

/**
 * Keeps a container's state between runs. The key is written out, because the names of classes don't
 * survive the build.
 *
 *     const draft = new StoredState("unfinished", "Draft", fromJson, toJson);
 *
 *     constructor() {
 *       super(draft.restore() ?? new Draft());
 *       draft.follow(this);
 *     }
 */
export class StoredState<State> {
  private known?: string;

  constructor(
    private readonly kind: Kind,
    private readonly key: string,
    private readonly fromJson: (json: unknown) => State | undefined,
    private readonly toJson: (state: State) => unknown,
  ) {}

  /** A stored state that can't be read counts as none. */
  restore(): State | undefined {
    const text = this.box?.read(this.key);
    this.known = text;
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
      if (json === undefined) return this.delete();
      this.known = JSON.stringify(json);
      this.box?.write(this.key, this.known);
    });
    return () => subscription.unsubscribe();
  }

  /** Whether somebody else has written there since this one last read or wrote. */
  get isReplaced(): boolean {
    return this.box?.read(this.key) !== this.known;
  }

  delete(): void {
    this.box?.delete(this.key);
  }

  private get box(): StateBox | undefined {
    return boxes[this.kind];
  }
}
