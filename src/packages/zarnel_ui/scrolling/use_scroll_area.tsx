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
import { reversed } from "./reversed";
import { Scroll, useScrolled } from "./scroll";

/** The types leave it out. */
interface WithContent {
  getInnerViewRef(): View | null;
}

const style: ViewStyle = {
  flex: 1,
  // The page itself keeps in place what the user looks at, and refreshes.
  ...({ overflowAnchor: "none", overscrollBehaviorY: "contain" } as ViewStyle),
};

/** What a `ScrollView` needs to know where it is scrolled to: its props, and its first child. */
export function useScrollArea(ref: Ref<Scroll> | undefined, isReversed = false) {
  const screen = useScreenSize();
  const view = useRef<ScrollView>(null);
  const hold = useRef<Hold>(null);
  const sign = isReversed ? reversed.sign : 1;
  // The phone scrolls before it lays out what was drawn with it, and so no further than the old end.
  const beyondTheEnd = useRef<number>(undefined);
  const [scroll] = useState(() => {
    const made = new Scroll();
    // Until the real measure is there, so that the first rows needn't wait for it.
    made.viewport = screen.height;
    made.isReversed = isReversed;
    made.scrollTo = (offset) => {
      view.current?.scrollTo({ y: offset * sign, animated: false });
      beyondTheEnd.current = offset > made.end ? offset : undefined;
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
  const isHeld = useScrolled((page) => page.isHeld, scroll);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    scroll.update({ offset: Math.max(0, nativeEvent.contentOffset.y * sign) });
  };
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    scroll.update({ viewport: nativeEvent.layout.height });
  const onContentSizeChange = (_: number, height: number) => {
    scroll.update({ content: height });
    if (beyondTheEnd.current === undefined) return;
    scroll.scrollTo(Math.min(beyondTheEnd.current, scroll.end));
  };

  const area = {
    ref: view,
    onScroll,
    scrollEventThrottle: 1,
    onLayout,
    onContentSizeChange,
    onTouchStart: () => scroll.stop(),
    scrollEnabled: !isHeld,
    maintainVisibleContentPosition: { minIndexForVisible: 0 },
    overScrollMode: "never",
    keyboardShouldPersistTaps: "handled",
    style,
  } as const;
  return { scroll, area, firstChild: <Hold ref={hold} view={view} /> };
}
