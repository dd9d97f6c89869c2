import { createContext, useContext, useEffect, useEffectEvent, useSyncExternalStore } from "react";
import { AccessibilityInfo, type View } from "react-native";
import { useIsPageInFront } from "../use_is_page_in_front";

interface State {
  /** The page is scrolled so far. */
  offset: number;
  /** So much of the page is seen at once. */
  viewport: number;
  /** The height of all that can be scrolled. */
  content: number;
  /** So much scrolls away before the bar stays. */
  header: number;
  /** The height of the bar. */
  bar: number;
  /** Pulling the page down does this. Undefined when nothing can be refreshed. */
  refresh: (() => Promise<void>) | undefined;
  /** Set while a finger moves something on the page, and not the page. */
  isHeld: boolean;
}

const wayUpMs = 100;
const wayIntoViewMs = 300;

/** "near" goes no further than it has to, "end" neither, and never back. */
type PlaceInView = "top" | "middle" | "near" | "end";

type ViewOnPage = Pick<View, "getBoundingClientRect" | "isConnected">;

/**
 * Where a page is scrolled to. It changes with every frame, so it is no React state: a view follows
 * just the part that it depends on, with `useScrolled`.
 */
export class Scroll implements Readonly<State> {
  offset = 0;
  viewport = 0;
  content = 0;
  header = 0;
  bar = 0;
  refresh: State["refresh"] = undefined;
  isHeld = false;
  /** Set for a page that begins at its bottom and is counted from there, as a chat. */
  isReversed = false;
  /** A tab that isn't shown stays as it was left, whatever is added to it meanwhile. */
  isShown = true;

  scrollTo: (offset: number) => void = () => {};
  /** Scrolls along with what is seen when something before it grew by this much. */
  moveAlong: (growth: number) => void = () => {};
  /** Gives the view that holds all that is scrolled. */
  contentView: () => View | null = () => null;

  /** Counts the ways that the page went by itself, so that a new one ends the one before. */
  private way = 0;
  private readonly listeners = new Set<() => void>();

  /** The page can be scrolled so far. */
  get end(): number {
    return Math.max(0, this.content - this.viewport);
  }

  update(changes: Partial<State>): void {
    Object.assign(this, changes);
    for (const listener of [...this.listeners]) listener();
  }

  /**
   * Learns the page's height now: what was drawn last is otherwise told late. Answers whether it has
   * one; a page that is hidden has none.
   */
  measure(): boolean {
    const height = this.contentView()?.getBoundingClientRect().height;
    if (height && height !== this.content) this.update({ content: height });
    return height !== 0;
  }

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  /** From afar the first part of the way is skipped. */
  scrollToTop(): void {
    void this.glide(Math.min(this.offset, 2 * this.viewport), () => 0, wayUpMs);
  }

  /** Scrolls until a view of the page stands where it is wanted, also when the keyboard comes up meanwhile. */
  bringIntoView(view: ViewOnPage | null, place: PlaceInView): void {
    const goal = this.goalFor(view, place, this.offset);
    if (goal === undefined || goal === this.offset) return;
    const goalFrom = (offset: number) => this.goalFor(view, place, offset);
    void this.glide(this.offset, goalFrom, wayIntoViewMs);
  }

  /** How far the page is to be scrolled from an offset, as long as the view is there. */
  private goalFor(view: ViewOnPage | null, place: PlaceInView, from: number): number | undefined {
    const content = this.contentView()?.getBoundingClientRect();
    if (!view?.isConnected || !content) return undefined;
    const { top, bottom, height } = view.getBoundingClientRect();
    const start = this.isReversed ? content.bottom - bottom : top - content.top;
    const room = this.viewport - this.bar;
    const highest = start - this.bar;
    const lowest = highest - (room - height);
    const wanted = {
      top: highest,
      middle: (highest + lowest) / 2,
      near: Math.min(Math.max(from, lowest), highest),
      end: Math.max(from, lowest),
    };
    return Math.max(0, Math.min(wanted[place], content.height - this.viewport));
  }

  /** Lets go of a page that scrolls by itself, for a finger that takes over. */
  stop(): void {
    this.way++;
  }

  /** The goal may change on the way. Without one the last holds. */
  private async glide(
    from: number,
    goalFrom: (offset: number) => number | undefined,
    ms: number,
  ): Promise<void> {
    const way = ++this.way;
    const isReduced = await AccessibilityInfo.isReduceMotionEnabled();
    const start = performance.now();
    let [offset, goal, rest] = [from, from, 1];
    const step = () => {
      if (way !== this.way) return;
      const before = rest;
      rest = isReduced ? 0 : Math.max(0, 1 - (performance.now() - start) / ms);
      goal = goalFrom(offset) ?? goal;
      offset = goal + (offset - goal) * (rest / before) ** 2;
      this.scrollTo(offset);
      if (rest > 0) requestAnimationFrame(step);
    };
    step();
  }
}

export const ScrollContext = createContext(new Scroll());

/** The scrolling page around this view. */
export const useScroll = () => useContext(ScrollContext);

/** Gives a value that follows from where the page is scrolled to. The view is drawn again only when it changes. */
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
    scroll.update({ refresh: () => run() });
    return () => scroll.update({ refresh: undefined });
  }, [scroll]);
}

const lookAgainMs = 200;

/** The end is a few screens away. */
export const isSomeScreensBeforeEnd = ({ offset, end }: Scroll) => end - offset <= 6000;

/** A short page is read on before more of it is loaded; the last third of a long one would be far too much. */
export const isOnTheWayToEnd = (scroll: Scroll) =>
  scroll.offset >= (2 * scroll.end) / 3 && isSomeScreensBeforeEnd(scroll);

/** The end is no further away than a thumb moves. */
export const isAlmostAtEnd = ({ offset, end }: Scroll) => end - offset <= 200;

/**
 * Asks for more while the end of the page is near, as it always is where the page doesn't fill the
 * screen. Pass nothing while there is no more or it is on its way.
 */
export function useNearEnd(
  askForMore: (() => void) | undefined,
  isNear: (scroll: Scroll) => boolean = isOnTheWayToEnd,
): void {
  const scroll = useScroll();
  const look = useEffectEvent(() => {
    if (!scroll.isShown || !isNear(scroll) || !scroll.measure()) return;
    if (isNear(scroll)) askForMore?.();
  });
  const isInFront = useIsPageInFront();
  const isWanted = askForMore !== undefined && isInFront;
  useEffect(() => {
    if (!isWanted) return undefined;
    // What was drawn just now isn't measured yet, so it looks again later.
    const timer = setInterval(() => look(), lookAgainMs);
    return () => clearInterval(timer);
  }, [isWanted]);
}
