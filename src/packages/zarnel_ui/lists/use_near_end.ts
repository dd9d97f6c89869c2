import { useEffect, useEffectEvent, useRef } from "react";
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from "react-native";
import type { ListProps } from "./list";

/** How near counts as near, in pixels. */
const distance = 200;
/** New rows are drawn in several steps; only then does the list have its real length. */
const framesToSettle = 6;

interface Options
  extends Pick<
    ListProps<unknown>,
    "items" | "isReversed" | "onNearEnd" | "onScroll" | "onLayout" | "onContentSizeChange"
  > {
  /** How far the list is scrolled. Scroll events tell it late when rows were added above. */
  offset: () => number;
}

/**
 * Watches a list for its end: while it scrolls, and after its rows have changed, since they may not
 * fill the screen.
 */
export function useNearEnd(options: Options) {
  const { items, isReversed } = options;
  const isDrawn = useRef(false);
  const sizes = useRef({ room: 0, content: 0 });

  const frame = useRef(0);
  const look = useEffectEvent(() => {
    frame.current = 0;
    const { room, content } = sizes.current;
    const offset = options.offset();
    // A list on a hidden page has no size.
    if (!isDrawn.current || room === 0 || content === 0) return;
    const rest = isReversed ? offset : content - room - offset;
    if (rest <= distance) options.onNearEnd?.();
  });

  const lookWhenSettled = () => {
    cancelAnimationFrame(frame.current);
    let left = framesToSettle;
    const wait = () => {
      frame.current = requestAnimationFrame(--left > 0 ? wait : look);
    };
    wait();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: a page may have brought nothing that shows
  useEffect(() => {
    lookWhenSettled();
    return () => cancelAnimationFrame(frame.current);
  }, [items]);

  return {
    onLoad() {
      isDrawn.current = true;
      lookWhenSettled();
    },
    onScroll(event: NativeSyntheticEvent<NativeScrollEvent>) {
      const { contentSize, layoutMeasurement } = event.nativeEvent;
      sizes.current = { room: layoutMeasurement.height, content: contentSize.height };
      if (frame.current === 0) look();
      options.onScroll?.(event);
    },
    onLayout(event: LayoutChangeEvent) {
      sizes.current.room = event.nativeEvent.layout.height;
      lookWhenSettled();
      options.onLayout?.(event);
    },
    onContentSizeChange(width: number, height: number) {
      sizes.current.content = height;
      lookWhenSettled();
      options.onContentSizeChange?.(width, height);
    },
  };
}
