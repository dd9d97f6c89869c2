import { useEffect, useImperativeHandle, useRef, useState } from "react";
import { View } from "react-native";
import { useIsPageInFront } from "../use_is_page_in_front";
import type { HoldProps } from "./hold_props";
import { useScroll } from "./scroll";

/** This lies below everything that is scrolled, and is still exact to a tenth of a pixel. */
const farBelow = 1_000_000;

/**
 * What a scrolling view holds on to: its first child. The phone keeps that one where it is on the
 * screen, with `maintainVisibleContentPosition`, so moving it scrolls the view, without a jump and
 * while a finger or its swing goes on scrolling.
 */
export function Hold({ ref }: HoldProps) {
  const [top, setTop] = useState(farBelow);
  useImperativeHandle(ref, () => ({ moveBy: (distance) => setTop((top) => top + distance) }), []);
  useReturn();
  return <View collapsable={false} style={{ position: "absolute", top }} />;
}

/**
 * The phone takes a covered page out of its window. There a view holds on to nothing, and stays beyond its end when
 * its content becomes shorter: it has to be led to its place once the page is back.
 */
function useReturn(): void {
  const scroll = useScroll();
  const isInFront = useIsPageInFront();
  const wasInFront = useRef(isInFront);
  useEffect(() => {
    const isBack = isInFront && !wasInFront.current;
    wasInFront.current = isInFront;
    if (isBack) scroll.scrollTo(Math.min(scroll.offset, scroll.end));
  }, [scroll, isInFront]);
}
