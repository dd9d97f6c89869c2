import { useEffect, useEffectEvent, useRef } from "react";
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from "react-native";
import type { ListProps } from "./list";

/** How near counts as near, in pixels. */
const distance = 200;
/** New rows are drawn in several steps; only then does the list have its real length. */
const settlingMs = 100;

type Options = Pick<
  ListProps<unknown>,
  "items" | "isReversed" | "onNearEnd" | "onScroll" | "onLayout" | "onContentSizeChange"
>;

/**
 * Watches a list for its end: while it scrolls, and after its rows have changed, since they may not
 * fill the screen.
 */
export function useNearEnd(options: Options) {
  const { items, isReversed } = options;
  const isDrawn = useRef(false);
  const sizes = useRef({ offset: 0, room: 0, content: 0 });

  const look = useEffectEvent(() => {
    const { offset, room, content } = sizes.current;
    // A list on a hidden page has no size.
    if (!isDrawn.current || room === 0 || content === 0) return;
    const rest = isReversed ? offset : content - room - offset;
    if (rest <= distance) options.onNearEnd?.();
  });

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const lookWhenSettled = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(look, settlingMs);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: a page may have brought nothing that shows
  useEffect(() => {
    lookWhenSettled();
    return () => clearTimeout(timer.current);
  }, [items]);

  return {
    onLoad() {
      isDrawn.current = true;
      lookWhenSettled();
    },
    onScroll(event: NativeSyntheticEvent<NativeScrollEvent>) {
      const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
      sizes.current = {
        offset: contentOffset.y,
        room: layoutMeasurement.height,
        content: contentSize.height,
      };
      look();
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
