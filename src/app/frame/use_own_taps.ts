import { useIsFocused } from "@react-navigation/native";
import { type RefObject, useEffect } from "react";
import type { View, ViewProps } from "react-native";

/**
 * The second tap of a double tap is for the page that the first one was for, never for the one that it has opened or
 * uncovered: nobody has seen yet what lies there. Keys and scrolling aren't held up. Returns props for the page.
 */
export function useOwnTaps(page: RefObject<View | null>): ViewProps {
  const isInFront = useIsFocused();
  useEffect(
    () => (isInFront ? waitForOwnTap(page.current as unknown as HTMLElement) : undefined),
    [page, isInFront],
  );
  return {};
}

const doubleTapMs = 400;

/** When a finger or a mouse button last went down, wherever that was. */
let lastDownAt: number | undefined;
globalThis.addEventListener?.(
  "pointerdown",
  ({ timeStamp }) => {
    lastDownAt = timeStamp;
  },
  { capture: true },
);

/** Returns how to stop. */
function waitForOwnTap(page: HTMLElement): (() => void) | undefined {
  const cameBy = lastDownAt;
  if (cameBy === undefined) return undefined;

  const isOver = new AbortController();
  const options = { capture: true, signal: isOver.signal };
  let isSecondTouch = false;
  const touch = ({ pointerType, timeStamp }: PointerEvent) => {
    // Browsers count the clicks of a mouse, but not all of them the taps of a finger.
    isSecondTouch = pointerType === "touch" && timeStamp - cameBy < doubleTapMs;
  };
  const drop = (event: MouseEvent) => {
    if (event.detail === 0) return; // A key was pressed.
    if (event.detail !== 2 && !isSecondTouch) return isOver.abort();
    event.preventDefault();
    event.stopPropagation();
  };
  page.addEventListener("pointerdown", touch, options);
  page.addEventListener("mousedown", drop, options); // This would give a field the focus.
  page.addEventListener("click", drop, options);
  return () => isOver.abort();
}
