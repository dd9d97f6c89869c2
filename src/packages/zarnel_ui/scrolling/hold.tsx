import { type Ref, type RefObject, useImperativeHandle } from "react";
import type { ScrollView } from "react-native";

export interface Hold {
  /** Scrolls by so much along with the content, before anybody sees that it has moved. */
  moveBy(distance: number): void;
}

interface HoldProps {
  ref: Ref<Hold>;
  view: RefObject<ScrollView | null>;
}

/** What a scrolling view holds on to: its first child. */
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
