import { scrolls } from "./layers.ts";
import { type Frame, isWithin, middleOf, nowhere, type Point, start } from "./places.ts";
import type { Hear, View } from "./view.ts";

/** Keeps how far each view is scrolled. */
export class Scrolling {
  private readonly offsets = new Map<unknown, Point>();
  /** Scrolls that wait until there is something to be scrolled. */
  private readonly waiting = new Map<unknown, Point>();
  private frames = new Map<unknown, Frame>();

  constructor(
    private readonly hear: Hear,
    private readonly onScroll: () => void,
  ) {}

  offsetOf = ({ handle }: View): Point | undefined => this.offsets.get(handle);

  /** Goes no further than the content that was drawn last. */
  scroll({ handle, children: [content] }: View, to: Point): void {
    const layoutMeasurement = this.frames.get(handle);
    const contentSize = this.frames.get(content?.handle);
    if (!layoutMeasurement || !contentSize?.width || !contentSize.height) {
      this.waiting.set(handle, to);
      return;
    }
    const { width, height } = layoutMeasurement;
    const contentOffset = {
      x: Math.max(0, Math.min(to.x, contentSize.width - width)),
      y: Math.max(0, Math.min(to.y, contentSize.height - height)),
    };
    this.offsets.set(handle, contentOffset);
    this.onScroll();
    this.hear(handle, "topScroll", { contentOffset, contentSize, layoutMeasurement });
  }

  /** Scrolls what lies around a view, as far as it takes to have it in the middle. */
  reveal(view: View, around: readonly View[], placeOf: (view: View) => Frame): void {
    for (const outer of around.filter(scrolls).reverse()) {
      const [from, to] = [middleOf(placeOf(outer)), middleOf(placeOf(view))];
      const { x, y } = this.offsetOf(outer) ?? start;
      if (!isWithin(placeOf(outer), to))
        this.scroll(outer, { x: x + to.x - from.x, y: y + to.y - from.y });
    }
  }

  /** Scrolls as little as it takes to have all of a view in sight, as Android does with what has the focus. */
  show(view: View, around: readonly View[], placeOf: (view: View) => Frame): void {
    for (const outer of around.filter(scrolls).reverse()) {
      const [window, place] = [placeOf(outer), placeOf(view)];
      const above = place.y - window.y;
      const below = above + place.height - window.height;
      const { x, y } = this.offsetOf(outer) ?? start;
      if (above > 0 && below > 0) this.scroll(outer, { x, y: y + Math.min(above, below) });
      if (above < 0 && below < 0) this.scroll(outer, { x, y: y + Math.max(above, below) });
    }
  }

  /**
   * The views have been drawn with other sizes, or in other places. What isn't in the window stays scrolled as it was.
   * Answers whether there is less room for something that scrolls.
   */
  follow(
    views: readonly View[],
    inWindow: ReadonlySet<View>,
    frames: Map<unknown, Frame>,
  ): boolean {
    const before = this.frames;
    this.frames = frames;
    for (const view of views) {
      const isInWindow = inWindow.has(view);
      if (isInWindow && view.props.maintainVisibleContentPosition) this.hold(view, before);
      const place = this.waiting.get(view.handle);
      if (place && this.waiting.delete(view.handle)) this.scroll(view, place);
      else if (isInWindow && this.isChanged(view, before)) this.comeBack(view);
    }
    const heightIn = (all: Map<unknown, Frame>, { handle }: View) => all.get(handle)?.height ?? 0;
    return views.some((view) => scrolls(view) && heightIn(frames, view) < heightIn(before, view));
  }

  private isChanged({ handle, children: [content] }: View, before: Map<unknown, Frame>): boolean {
    const heightsIn = (all: Map<unknown, Frame>) =>
      [handle, content?.handle].map((each) => all.get(each)?.height).join();
    return heightsIn(before) !== heightsIn(this.frames);
  }

  /** Nobody looks beyond the end, when the content has become shorter or the window larger. */
  private comeBack(view: View): void {
    const offset = this.offsetOf(view);
    const window = this.frames.get(view.handle);
    const content = this.frames.get(view.children[0]?.handle);
    if (offset && window && content && offset.y > Math.max(0, content.height - window.height))
      this.scroll(view, offset);
  }

  /** The first row in sight stays where it is seen when something before it changes. */
  private hold(list: View, before: Map<unknown, Frame>): void {
    const { x, y } = this.offsetOf(list) ?? start;
    const rows = list.children[0]?.children ?? [];
    const endOf = ({ y, height }: Frame) => y + height;
    const first =
      rows.find(({ handle }) => endOf(before.get(handle) ?? nowhere) > y) ?? rows.at(-1);
    const [was, is] = [before.get(first?.handle), this.frames.get(first?.handle)];
    if (was && is && was.y !== is.y) this.scroll(list, { x, y: y + is.y - was.y });
  }
}
