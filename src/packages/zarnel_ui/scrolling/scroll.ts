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

/**
 * Where a page is scrolled to. It changes with every frame, so it is no React state: a view follows
 * just the part that it depends on, with `useScrolled`.
 */
export class Scroll implements Readonly<Measures> {
  offset = 0;
  viewport = 0;
  content = 0;
  header = 0;

  /** What pulling the page down does; none when nothing can be refreshed. */
  refresh: (() => Promise<void>) | undefined;
  scrollTo: (offset: number, options?: { animated?: boolean }) => void = () => {};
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
    if (this.offset > 2 * this.viewport) this.scrollTo(2 * this.viewport);
    this.scrollTo(0, { animated: true });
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

const askAgainMs = 200;

/**
 * Asks for more once two thirds of the page are scrolled, which a page that doesn't fill the screen
 * always is. Asks again while nothing comes of it; pass nothing while there is no more or it is on
 * its way.
 */
export function useNearEnd(askForMore: (() => void) | undefined): void {
  const scroll = useScroll();
  const ask = useEffectEvent(() => askForMore?.());
  const isWanted = askForMore !== undefined;
  useEffect(() => {
    if (!isWanted) return undefined;
    const check = () => {
      if (scroll.viewport > 0 && scroll.offset >= (2 * scroll.end) / 3) ask();
    };
    const stop = scroll.subscribe(check);
    // Not at once: what was drawn just now isn't measured yet.
    const timer = setInterval(check, askAgainMs);
    return () => {
      stop();
      clearInterval(timer);
    };
  }, [scroll, isWanted]);
}
