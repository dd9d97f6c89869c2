import { type RefObject, useEffect, useRef } from "react";
import type { GestureResponderEvent, View, ViewProps } from "react-native";
import { useScroll } from "../scrolling/scroll";
import { type HeldDrag, holdMs, restingMoves } from "./held_drag";

/** Lets a finger lift a view that it rests on, and keeps the page still meanwhile. */
export function useHeldDrag(_view: RefObject<View | null>, drag: HeldDrag): ViewProps {
  const page = useScroll();
  const touch = useRef({ x: 0, y: 0, isLifted: false, timer: undefined as Timer | undefined });

  const lift = () => {
    touch.current.isLifted = true;
    page.update({ isHeld: true });
    drag.onLift();
  };
  const release = () => {
    clearTimeout(touch.current.timer);
    if (!touch.current.isLifted) return;
    touch.current.isLifted = false;
    page.update({ isHeld: false });
    drag.onDrop();
  };
  useEffect(
    () => () => {
      clearTimeout(touch.current.timer);
      if (touch.current.isLifted) page.update({ isHeld: false });
    },
    [page],
  );

  return {
    onTouchStart({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
      touch.current = { x: pageX, y: pageY, isLifted: false, timer: setTimeout(lift, holdMs) };
    },
    onTouchMove({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
      const [x, y] = [pageX - touch.current.x, pageY - touch.current.y];
      if (touch.current.isLifted) drag.onMove(x, y);
      else if (Math.hypot(x, y) > restingMoves) clearTimeout(touch.current.timer);
    },
    onTouchEnd: release,
    onTouchCancel: release,
    // A button on the view isn't pressed by this.
    onMoveShouldSetResponderCapture: () => touch.current.isLifted,
  };
}

type Timer = ReturnType<typeof setTimeout>;
