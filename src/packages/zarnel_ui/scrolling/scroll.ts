import { createContext, useContext, useEffect, useEffectEvent, useSyncExternalStore } from "react";
import type { View } from "react-native";

interface Measures {
  /** How far the page is scrolled. */
  offset: number;
  /** How much of the page is seen at once. */
  viewport: number;
  /** The height of all that can be scrolled. */
  content: number;
  /** The height of what scrolls away before the bar stays. */
  header: number;
}

const wayUpMs = 100;

/**
 * Where a page is scrolled to. It changes with every frame, so it is no React state: a view follows
 * just the part that it depends on, with `useScrolled`.
 */
export class Scroll implements Readonly<Measures> {
  offset = 0;
  viewport = 0;
  content = 0;
  header = 0;
  /** A tab that isn't shown stays as it was left, whatever is added to it meanwhile. */
  isShown = true;

  /** What pulling the page down does; none when nothing can be refreshed. */
  refresh: (() => Promise<void>) | undefined;
  scrollTo: (offset: number) => void = () => {};
  /** The view that holds all that is scrolled. */
  contentView: () => View | null = () => null;

  private readonly listeners = new Set<() => void>();

  /** How far the page can be scrolled. */
  get end(): number {
    return Math.max(0, this.content - this.viewport);
  }

  update(changes: Partial<Measures>): void {
    Object.assign(this, changes);
    for (const listener of [...this.listeners]) listener();
  }

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  /** From afar the first part of the way is skipped. */
  scrollToTop(): void {
    const from = Math.min(this.offset, 2 * this.viewport);
    const start = Date.now();
    const step = () => {
      const rest = Math.max(0, 1 - (Date.now() - start) / wayUpMs);
      this.scrollTo(from * rest);
      if (rest > 0) requestAnimationFrame(step);
    };
    step();
  }
}

export const ScrollContext = createContext(new Scroll());

/** The scrolling page around this view. */
export const useScroll = () => useContext(ScrollContext);

/** A value that follows from where the page is scrolled to; redraws only when it changes. */
export function useScrolled<T extends string | number | boolean>(
  select: (scroll: Scroll) => T,
  scroll = useScroll(),
): T {
  const read = () => select(scroll);
  return useSyncExternalStore(scroll.subscribe, read, read);
}

/** Refreshes when the user pulls the page down. */
export function useOnRefresh(refresh: () => Promise<void>): void {
  const scroll = useScroll();
  const run = useEffectEvent(refresh);
  useEffect(() => {
    scroll.refresh = () => run();
    return () => {
      scroll.refresh = undefined;
    };
  }, [scroll]);
}

const lookAgainMs = 200;

const isTwoThirdsDown = ({ offset, end }: Scroll) => offset >= (2 * end) / 3;

/**
 * Asks for more while the end of the page is near, as it always is where the page doesn't fill the
 * screen. Pass nothing while there is no more or it is on its way.
 */
export function useNearEnd(
  askForMore: (() => void) | undefined,
  isNear: (scroll: Scroll) => boolean = isTwoThirdsDown,
): void {
  const scroll = useScroll();
  const look = useEffectEvent(() => {
    if (scroll.isShown && isNear(scroll)) askForMore?.();
  });
  const isWanted = askForMore !== undefined;
  useEffect(() => {
    if (!isWanted) return undefined;
    // Not at once: what was drawn just now isn't measured yet.
    const timer = setInterval(() => look(), lookAgainMs);
    return () => clearInterval(timer);
  }, [isWanted]);
}
