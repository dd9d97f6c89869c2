import { type Ref, useImperativeHandle, useRef, useState } from "react";
import type {
  LayoutChangeEvent,
  NativeScrollEvent,
  NativeSyntheticEvent,
  ScrollView,
  View,
  ViewStyle,
} from "react-native";
import { useScreenSize } from "../screen_size";
import { Hold } from "./hold";
import type { HoldHandle } from "./hold_props";
import { reversed } from "./reversed";
import { Scroll, useScrolled } from "./scroll";
import { useScrollerStyle } from "./touch_action";

/** The types of React Native 0.86 leave this method out. Try without this when it is updated. */
interface WithContent {
  getInnerViewRef(): View | null;
}

const basis: ViewStyle = {
  flex: 1,
  // The page itself keeps in place what the user looks at, and refreshes.
  ...({ overflowAnchor: "none", overscrollBehaviorY: "contain" } as ViewStyle),
};

export interface ScrollAreaProps {
  ref?: Ref<Scroll>;
  /**
   * The reader has scrolled by so much, away from the beginning or, below 0, towards it. Once the reader rests
   * it is 0.
   */
  onMove?: (distance: number) => void;
  style?: ViewStyle;
}

const restsAfterMs = 150;

/** A `ScrollView` needs these props and this first child to know where it is scrolled to. */
export function useScrollArea({ ref, onMove, style }: ScrollAreaProps, isReversed = false) {
  const screen = useScreenSize();
  const view = useRef<ScrollView>(null);
  const hold = useRef<HoldHandle>(null);
  const sign = isReversed ? reversed.sign : 1;
  // The phone scrolls before it lays out what was drawn with it, and so no further than the old end.
  const beyondTheEnd = useRef<number>(undefined);
  // The phone tells of the page's own steps when the page is further on already.
  const isOwnWayUntil = useRef(0);
  const [scroll] = useState(() => {
    const made = new Scroll();
    // This serves until the real measure is there, so that the first rows needn't wait for it.
    made.viewport = screen.height;
    made.isReversed = isReversed;
    made.scrollTo = (offset) => {
      view.current?.scrollTo({ y: offset * sign, animated: false });
      beyondTheEnd.current = offset > made.end ? offset : undefined;
      isOwnWayUntil.current = performance.now() + restsAfterMs;
      made.update({ offset });
    };
    made.moveAlong = (growth) => {
      hold.current?.moveBy(growth * sign);
      made.update({ offset: made.offset + growth });
    };
    made.contentView = () =>
      (view.current as unknown as WithContent | null)?.getInnerViewRef() ?? null;
    return made;
  });
  useImperativeHandle(ref, () => scroll, [scroll]);
  const scrollerStyle = useScrollerStyle();
  const isHeld = useScrolled((page) => page.isHeld, scroll);

  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const offset = Math.max(0, nativeEvent.contentOffset.y * sign);
    // Where the page scrolls by itself, the place is known already.
    const distance = offset - scroll.offset;
    scroll.update({ offset });
    if (!onMove || Math.abs(distance) < 1 || performance.now() < isOwnWayUntil.current) return;
    onMove(distance);
    clearTimeout(resting.current);
    resting.current = setTimeout(() => onMove(0), restsAfterMs);
  };
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    scroll.update({ viewport: nativeEvent.layout.height });
  const onContentSizeChange = (_: number, height: number) => {
    scroll.update({ content: height });
    if (beyondTheEnd.current === undefined) return;
    scroll.scrollTo(Math.min(beyondTheEnd.current, scroll.end));
  };

  /** Whoever moves the page isn't worked against. */
  const takeOver = () => {
    scroll.stop();
    isOwnWayUntil.current = 0;
  };
  const byMouse: object = { onMouseDown: takeOver, onWheel: takeOver };

  const area = {
    ...byMouse,
    ref: view,
    onScroll,
    scrollEventThrottle: 1,
    onLayout,
    onContentSizeChange,
    onTouchStart: takeOver,
    scrollEnabled: !isHeld,
    maintainVisibleContentPosition: { minIndexForVisible: 0 },
    overScrollMode: "never",
    keyboardShouldPersistTaps: "handled",
    style: [basis, scrollerStyle, style] as ViewStyle[],
  } as const;
  return { scroll, area, firstChild: <Hold ref={hold} view={view} /> };
}
