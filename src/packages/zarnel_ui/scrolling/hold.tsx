import { useImperativeHandle } from "react";
import type { HoldProps } from "./hold_props";

/** A scrolling view holds on to its first child, which is this. */
export function Hold({ ref, view }: HoldProps) {
  useImperativeHandle(
    ref,
    () => ({
      moveBy: (distance) => {
        const element: HTMLElement = view.current?.getScrollableNode();
        element.scrollTop += distance;
      },
    }),
    [view],
  );
  return null;
}
