import { useLayoutEffect, useRef, useState } from "react";
import type { View } from "react-native";
import { useScroll, useScrolled } from "./scroll";

/** Gives how far below the beginning of the page a view stands. It isn't known at first. */
export function useTop() {
  const scroll = useScroll();
  const area = useRef<View>(null);
  const [top, setTop] = useState<number>();
  const layout = useScrolled(({ content, header }) => `${content} ${header}`);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what stands above has moved the view
  useLayoutEffect(() => {
    const page = scroll.contentView();
    if (page) area.current?.measureLayout(page, (_, y) => setTop(y));
  }, [scroll, layout]);
  return { area, top };
}
