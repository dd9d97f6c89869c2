import { useEffect, useRef } from "react";
import { View } from "react-native";
import { useScroll } from "../scrolling/scroll";
import { RetryBlock, type RetryBlockProps } from "./retry_block";

/** The block scrolls into sight when it appears, unless it is far from what is read, as below a long list. */
export function RetryOnError(props: RetryBlockProps) {
  const view = useRef<View>(null);
  const scroll = useScroll();
  useEffect(() => {
    const frame = requestAnimationFrame(() => {
      const { top = 0 } = view.current?.getBoundingClientRect() ?? {};
      if (top < 2 * scroll.viewport) scroll.bringIntoView(view.current, "end");
    });
    return () => cancelAnimationFrame(frame);
  }, [scroll]);
  return (
    <View ref={view} collapsable={false}>
      <RetryBlock {...props} />
    </View>
  );
}
