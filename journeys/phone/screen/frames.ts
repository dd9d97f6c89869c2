/** In each frame a phone does these in turn, so that an app hears of its own scrolling one frame late. */
const turns = ["commands", "drawing", "animations", "events"] as const;

type Act = () => void;

/** What is to be done waits here for the phone's next frame. */
export class Frames {
  private readonly waiting = Object.fromEntries(
    turns.map((turn) => [turn, new Map<unknown, Act>()]),
  ) as Record<(typeof turns)[number], Map<unknown, Act>>;
  private next?: NodeJS.Timeout;

  /** Of all that has the same key only the last is done. */
  add(turn: (typeof turns)[number], act: Act, key: unknown = act): void {
    this.waiting[turn].set(key, act);
    this.next ??= setTimeout(this.run, 1000 / 60);
  }

  remove(turn: (typeof turns)[number], key: unknown): void {
    this.waiting[turn].delete(key);
  }

  /** Resolves when all that waits is done. */
  pass = (): Promise<void> => new Promise((resolve) => this.add("events", resolve));

  private run = (): void => {
    this.next = undefined;
    for (const turn of turns) {
      const acts = this.waiting[turn];
      for (const key of [...acts.keys()]) {
        const act = acts.get(key);
        acts.delete(key);
        act?.();
      }
    }
  };
}
