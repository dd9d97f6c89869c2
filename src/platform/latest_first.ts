/** Answers whether that settles the matter. */
type Listener = () => boolean;

/** Asks the latest listener first, and no further once one has settled the matter. */
export class LatestFirst {
  private readonly listeners: Listener[] = [];

  /** Gives a function that ends the listening. */
  readonly add = (listener: Listener): (() => void) => {
    this.listeners.unshift(listener);
    return () => {
      this.listeners.splice(this.listeners.indexOf(listener), 1);
    };
  };

  ask(): boolean {
    return this.listeners.some((listener) => listener());
  }
}
