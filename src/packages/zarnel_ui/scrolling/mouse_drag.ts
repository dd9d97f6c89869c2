import { type RefObject, useEffect } from "react";
import type { ScrollView } from "react-native";

/** After so many pixels it is no click any more. */
const clickMoves = 5;

/** Lets the mouse, whose wheel belongs to the page, drag the view sideways. */
export function useMouseDrag(view: RefObject<ScrollView | null>): void {
  useEffect(() => {
    const element: HTMLElement = view.current?.getScrollableNode();
    let start: { x: number; y: number; left: number } | undefined;
    let hasMoved = false;

    const press = (event: PointerEvent) => {
      hasMoved = false;
      if (event.pointerType !== "mouse" || event.button !== 0) return;
      start = { x: event.clientX, y: event.clientY, left: element.scrollLeft };
    };
    const move = (event: PointerEvent) => {
      if (!start) return;
      const distance = event.clientX - start.x;
      if (!hasMoved && Math.hypot(distance, event.clientY - start.y) > clickMoves) {
        hasMoved = true;
        // Whoever holds the view for the drag hears of its end, wherever that is.
        element.setPointerCapture(event.pointerId);
      }
      if (hasMoved) element.scrollLeft = start.left - distance;
    };
    const release = () => {
      start = undefined;
    };
    const click = (event: MouseEvent) => {
      if (hasMoved) event.stopPropagation();
    };
    /** The browser would carry a picture away. */
    const carry = (event: Event) => event.preventDefault();

    const listening = new AbortController();
    const { signal } = listening;
    element.addEventListener("pointerdown", press, { signal });
    element.addEventListener("dragstart", carry, { signal });
    element.addEventListener("click", click, { signal, capture: true });
    window.addEventListener("pointermove", move, { signal });
    window.addEventListener("pointerup", release, { signal });
    return () => listening.abort();
  }, [view]);
}
