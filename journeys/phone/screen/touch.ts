import { isThere, scrolls } from "./layers.ts";
import type { Layout } from "./layout.ts";
import { type Frame, isWithin, type Point } from "./places.ts";
import type { View } from "./view.ts";

const levelOf = ({ props }: View) => Number(props.zIndex ?? 0);

/** Some small views take touches beside them too, equally far on all sides or not. */
function touchAreaOf({ props }: View, { x, y, width, height }: Frame): Frame {
  const slop = props.hitSlop ?? 0;
  const alike = { left: slop, top: slop, right: slop, bottom: slop };
  const sides = (typeof slop === "number" ? alike : slop) as Record<string, number>;
  const { left = 0, top = 0, right = 0, bottom = 0 } = sides;
  return { x: x - left, y: y - top, width: width + left + right, height: height + top + bottom };
}

/** Gives what is hard to hit although it takes touches beside it. The browser makes 44 pixels of all that does. */
export function hardToHit({ views, places }: Layout): View[] {
  const isHard = (view: View) => {
    const place = places.get(view.handle);
    if (!view.props.hitSlop || !place?.height) return false;
    const { width, height } = touchAreaOf(view, place);
    return Math.round(Math.min(width, height)) < 44;
  };
  const inside = (views: readonly View[]): View[] =>
    views
      .filter(({ props }) => props.display !== "none")
      .flatMap((view) => [...(isHard(view) ? [view] : []), ...inside(view.children)]);
  return inside(views);
}

/** Finds the view that takes a touch, as React Native does: the top one at this point. */
export function touchedAt({ views, places }: Layout, point: Point): View | undefined {
  const topOf = (views: readonly View[]): View | undefined => {
    for (const view of views.toSorted((a, b) => levelOf(a) - levelOf(b)).reverse()) {
      const touched = touchedIn(view);
      if (touched) return touched;
    }
    return undefined;
  };
  const touchedIn = (view: View): View | undefined => {
    const { pointerEvents, display, overflow } = view.props;
    const place = places.get(view.handle);
    if (!place || display === "none" || pointerEvents === "none") return undefined;
    const isTouched = isWithin(touchAreaOf(view, place), point);
    if (!isTouched && (overflow === "hidden" || scrolls(view))) return undefined;
    const inner = pointerEvents === "box-only" ? undefined : topOf(view.children);
    if (inner) return inner;
    return isTouched && pointerEvents !== "box-none" && isThere(view) ? view : undefined;
  };
  return topOf(views);
}
