import { type RefObject, useEffect, useEffectEvent } from "react";
import type { View } from "react-native";
import { type HeldDrag, holdMs, restingMoves } from "./held_drag";

/** Lets a finger lift a view that it rests on, and the mouse pull at it. */
export function useHeldDrag(view: RefObject<View | null>, drag: HeldDrag): object {
  const onLift = useEffectEvent(drag.onLift);
  const onMove = useEffectEvent(drag.onMove);
  const onDrop = useEffectEvent(drag.onDrop);

  useEffect(() => {
    const element = view.current as unknown as HTMLElement;
    // Safari's own menu for a picture comes without an event that could be prevented.
    element.style.setProperty("-webkit-touch-callout", "none");
    let start: PointerEvent | undefined;
    let isLifted = false;
    let timer = 0;
    // A finger that rests makes Safari select the nearest text, be it far outside of the view.
    const letSelect = (isAllowed: boolean) =>
      document.body.style.setProperty("-webkit-user-select", isAllowed ? "" : "none");
    const lift = () => {
      isLifted = true;
      onLift();
    };
    const press = (event: PointerEvent) => {
      isLifted = false;
      if (!event.isPrimary || event.button !== 0) return;
      start = event;
      letSelect(false);
      if (event.pointerType !== "mouse") timer = window.setTimeout(lift, holdMs);
    };
    const move = (event: PointerEvent) => {
      if (!start || event.pointerId !== start.pointerId) return;
      const [x, y] = [event.clientX - start.clientX, event.clientY - start.clientY];
      if (!isLifted && Math.hypot(x, y) > restingMoves) {
        if (start.pointerType === "mouse") lift();
        else release();
      }
      if (isLifted) onMove(x, y);
    };
    const release = () => {
      clearTimeout(timer);
      if (!start) return;
      letSelect(true);
      if (isLifted) onDrop();
      start = undefined;
    };
    // By itself the browser would scroll the page, open a menu or carry a picture away.
    const prevent = (event: Event) => {
      if (isLifted || event.type !== "touchmove") event.preventDefault();
    };
    const click = (event: MouseEvent) => {
      if (isLifted) event.stopPropagation();
    };

    const listening = new AbortController();
    const { signal } = listening;
    element.addEventListener("pointerdown", press, { signal });
    element.addEventListener("touchmove", prevent, { signal, passive: false });
    element.addEventListener("contextmenu", prevent, { signal });
    element.addEventListener("dragstart", prevent, { signal });
    element.addEventListener("click", click, { signal, capture: true });
    window.addEventListener("pointermove", move, { signal });
    window.addEventListener("pointerup", release, { signal });
    window.addEventListener("pointercancel", release, { signal });
    return () => {
      clearTimeout(timer);
      if (start) letSelect(true);
      listening.abort();
    };
  }, [view]);
  return {};
}
