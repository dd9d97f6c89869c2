import { layOut } from "./boxes.ts";
import { screensInSight } from "./layers.ts";
import { type Frame, nowhere, type Point, start } from "./places.ts";
import { Scrolling } from "./scrolling.ts";
import type { Hear, Props, View } from "./view.ts";

type Frames = Map<unknown, Frame>;
type Answer = (...numbers: number[]) => void;

const withInner = (view: View): View[] => [view, ...view.children.flatMap(withInner)];

/** Android takes a screen that is covered out of the window. */
const inWindow = (view: View): View[] => {
  const inner = view.name === "RNSScreenStack" ? screensInSight(view.children) : view.children;
  return [view, ...inner.flatMap(inWindow)];
};

/** How far a view is moved from its place. A text says so in hundredths of its size. */
function wayOf(transform: unknown, { width, height }: Frame): Point {
  const steps = Array.isArray(transform) ? (transform as Props[]) : [];
  const sum = (name: string, size: number) =>
    steps.reduce((way, { [name]: step = 0 }) => {
      const points = typeof step === "string" ? (Number.parseFloat(step) / 100) * size : step;
      return way + Number(points);
    }, 0);
  return { x: sum("translateX", width), y: sum("translateY", height) };
}

/** Keeps where the views stand, and tells them. */
export class Layout {
  private asked: readonly View[] = [];
  private readonly changes = new Map<unknown, Partial<View>>();
  private told: Frames = new Map();
  /** What has been found out since the last change. */
  private known: { views?: View[]; frames?: Frames; places?: Frames } = {};
  readonly scrolling: Scrolling;

  constructor(private readonly hear: Hear) {
    this.scrolling = new Scrolling(hear, () => {
      this.known.places = undefined;
    });
  }

  show(views: readonly View[]): void {
    this.asked = views;
    this.known = {};
  }

  /** Gives a view other props beside React, as happens while things move. */
  change({ handle }: View, props: Props): void {
    const before = this.changes.get(handle);
    this.changes.set(handle, { ...before, props: { ...before?.props, ...props } });
    const isMove = Object.keys(props).every((name) => name === "transform" || name === "opacity");
    this.known = { frames: isMove ? this.known.frames : undefined };
  }

  /** Puts views into one that shows something by itself, of which the app knows nothing. */
  fill({ handle }: View, children: View[]): void {
    this.changes.set(handle, { ...this.changes.get(handle), children });
    this.known = {};
  }

  /** The outermost ones, from the bottom layer to the top one. */
  get views(): readonly View[] {
    const change = (view: View): View => {
      const { props, children = view.children } = this.changes.get(view.handle) ?? {};
      return { ...view, props: { ...view.props, ...props }, children: children.map(change) };
    };
    this.known.views ??= this.asked.map(change);
    return this.known.views;
  }

  /** Where each view stands in the one around it, by their handles. */
  private get frames(): Frames {
    this.known.frames ??= layOut(this.views);
    return this.known.frames;
  }

  /** Where each view stands on the screen. */
  get places(): Frames {
    this.known.places ??= this.findPlaces();
    return this.known.places;
  }

  private findPlaces(): Frames {
    const places: Frames = new Map();
    const place = (view: View, outer: Point, scrolled: number) => {
      const frame = this.frames.get(view.handle);
      if (!frame) return;
      const moved = wayOf(view.props.transform, frame);
      // React Native leaves it to the phone to hold such a header at the top of what scrolls.
      const isHeader = view.props.zIndex === 10 && view.props.transform !== undefined;
      const held = isHeader ? Math.max(0, scrolled - frame.y) : 0;
      const x = outer.x + frame.x + moved.x;
      const y = outer.y + frame.y + moved.y + held;
      places.set(view.handle, { ...frame, x, y });
      const offset = this.scrolling.offsetOf(view);
      const inner = { x: x - (offset?.x ?? 0), y: y - (offset?.y ?? 0) };
      for (const child of view.children) place(child, inner, offset?.y ?? scrolled);
    };
    for (const view of this.views) place(view, start, 0);
    return places;
  }

  placeOf = ({ handle }: View): Frame => this.places.get(handle) ?? nowhere;

  /** Tells the app what has changed since the last time. Answers whether there is less room for something that scrolls. */
  tell(): boolean {
    const before = this.told;
    if (before === this.frames) return false;
    this.told = this.frames;
    const all = this.views.flatMap(withInner);
    for (const { handle, props } of all) {
      const layout = this.told.get(handle);
      const isNew = JSON.stringify(before.get(handle)) !== JSON.stringify(layout);
      if (props.onLayout && layout && isNew) this.hear(handle, "topLayout", { layout });
    }
    return this.scrolling.follow(all, new Set(this.views.flatMap(inWindow)), this.told);
  }

  /** What the app asks to learn where views stand. */
  readonly answers = {
    getBoundingClientRect: (view: View) => {
      const { x, y, width, height } = this.placeOf(view);
      return [x, y, width, height];
    },
    isConnected: ({ handle }: View) => this.places.has(handle),
    measure: (view: View, answer: Answer) => {
      const { x, y } = this.frames.get(view.handle) ?? nowhere;
      const { width, height, ...page } = this.placeOf(view);
      answer(x, y, width, height, page.x, page.y);
    },
    measureInWindow: (view: View, answer: Answer) =>
      answer(...this.answers.getBoundingClientRect(view)),
    measureLayout: (view: View, around: View, _fail: unknown, answer: Answer) => {
      const { x, y, width, height } = this.placeOf(view);
      const outer = this.placeOf(around);
      answer(x - outer.x, y - outer.y, width, height);
    },
  };
}
