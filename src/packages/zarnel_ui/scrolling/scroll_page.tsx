import {
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import {
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { PullToRefresh } from "../lists/pull_to_refresh";
import { useRefresh } from "../lists/use_refresh";
import { useScreenSize } from "../screen_size";
import { Scroll, ScrollContext, useScroll, useScrolled } from "./scroll";
import { ScrollUpFirst } from "./scroll_up_first";

interface ScrollPageProps {
  ref?: Ref<Scroll>;
  /** Scrolls away. */
  header?: ReactNode;
  /** Stays at the top once the header is gone. */
  bar?: ReactNode;
  /** What pulling the page down does, unless something on it has said so with `useOnRefresh`. */
  onRefresh?: () => Promise<void>;
  /** Who goes back gets to the top first. */
  scrollsUpFirst?: boolean;
  style?: ViewStyle;
  children?: ReactNode;
}

/** The types leave it out. */
interface WithContent {
  getInnerViewRef(): View | null;
}

/**
 * A page that scrolls as one: a header that goes, a bar that stays, and below it whatever is long:
 * `Rows`, or several `ScrollTab`s of which one is shown.
 */
export function ScrollPage({
  ref,
  header,
  bar,
  onRefresh,
  scrollsUpFirst = false,
  style,
  children,
}: ScrollPageProps) {
  const screen = useScreenSize();
  const view = useRef<ScrollView>(null);
  // The phone scrolls before it lays out what was drawn with it, and so no further than the old end.
  const beyondTheEnd = useRef<number>(undefined);
  const [scroll] = useState(() => {
    const made = new Scroll();
    // Until the real measure is there, so that the first rows needn't wait for it.
    made.viewport = screen.height;
    made.scrollTo = (offset) => {
      view.current?.scrollTo({ y: offset, animated: false });
      beyondTheEnd.current = offset > made.end ? offset : undefined;
      made.update({ offset });
    };
    made.contentView = () =>
      (view.current as unknown as WithContent | null)?.getInnerViewRef() ?? null;
    return made;
  });
  useImperativeHandle(ref, () => scroll, [scroll]);

  const viewport = useScrolled((page) => page.viewport, scroll);
  const [barHeight, setBarHeight] = useState(0);
  const [isRefreshing, refresh] = useRefresh(async () => (scroll.refresh ?? onRefresh)?.());

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    scroll.update({ offset: Math.max(0, nativeEvent.contentOffset.y) });
  };
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    scroll.update({ viewport: nativeEvent.layout.height });
  const onContentSizeChange = (_: number, height: number) => {
    scroll.update({ content: height });
    if (beyondTheEnd.current === undefined) return;
    scroll.scrollTo(Math.min(beyondTheEnd.current, scroll.end));
  };
  const onHeaderLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height } = nativeEvent.layout;
    const growth = height - scroll.header;
    const isGone = scroll.header > 0 && scroll.offset >= scroll.header;
    scroll.update({ header: height });
    // What the user looks at stays where it is.
    if (isGone && growth !== 0) scroll.scrollTo(scroll.offset + growth);
  };

  return (
    <ScrollContext value={scroll}>
      {scrollsUpFirst && <ScrollUpFirst />}
      <ScrollView
        ref={view}
        onScroll={onScroll}
        scrollEventThrottle={1}
        onLayout={onLayout}
        onContentSizeChange={onContentSizeChange}
        stickyHeaderIndices={[1]}
        overScrollMode="never"
        keyboardShouldPersistTaps="handled"
        refreshControl={
          <PullToRefresh isRefreshing={isRefreshing} onRefresh={() => void refresh?.()} />
        }
        style={[styles.page, style]}
      >
        <View onLayout={onHeaderLayout}>{header}</View>
        <View onLayout={({ nativeEvent }) => setBarHeight(nativeEvent.layout.height)}>{bar}</View>
        <View style={{ minHeight: viewport - barHeight }}>{children}</View>
      </ScrollView>
    </ScrollContext>
  );
}

interface ScrollTabProps {
  isShown: boolean;
  children: ReactNode;
}

/**
 * One of several long things below the same bar. It is made when it is first shown, and from then on
 * keeps its state and its place.
 */
export function ScrollTab({ isShown, children }: ScrollTabProps) {
  const page = useScroll();
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  const [own] = useState(() => {
    const made = new Scroll();
    made.viewport = page.viewport;
    made.scrollTo = (offset) => page.scrollTo(offset);
    made.contentView = () => page.contentView();
    return made;
  });

  useLayoutEffect(() => {
    if (!isShown) return undefined;
    // A header that is still seen stays as it is, unless this tab was left further down.
    const offset = own.offset > page.header ? own.offset : Math.min(page.offset, page.header);
    if (offset !== page.offset) page.scrollTo(offset);
    // The page's own measure is still that of the tab before.
    page.update({ content: own.content || page.content });
    const follow = () => {
      const { offset, viewport, content, header } = page;
      own.update({ offset, viewport, content, header });
    };
    follow();
    own.isShown = true;
    page.refresh = () => own.refresh?.() ?? Promise.resolve();
    const stop = page.subscribe(follow);
    return () => {
      stop();
      own.isShown = false;
      page.refresh = undefined;
    };
  }, [isShown, own, page]);

  return (
    <ScrollContext value={own}>
      <View style={!isShown && styles.hidden}>{wasShown && children}</View>
    </ScrollContext>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    // The page itself keeps in place what the user looks at, and refreshes.
    ...({ overflowAnchor: "none", overscrollBehaviorY: "contain" } as ViewStyle),
  },
  hidden: { display: "none" },
});
