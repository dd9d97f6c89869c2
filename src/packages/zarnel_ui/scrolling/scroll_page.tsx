import { type ReactNode, useLayoutEffect, useState } from "react";
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from "react-native";
import { PullToRefresh } from "./pull_to_refresh";
import { Scroll, ScrollContext, useScroll, useScrolled } from "./scroll";
import { ScrollUpFirst } from "./scroll_up_first";
import { useRefresh } from "./use_refresh";
import { type ScrollAreaProps, useScrollArea } from "./use_scroll_area";

interface ScrollPageProps extends ScrollAreaProps {
  /** Scrolls away with the page. */
  header?: ReactNode;
  /** Stays at the top once the header is gone. */
  bar?: ReactNode;
  /** What pulling the page down does, unless something on it has said so with `useOnRefresh`. */
  onRefresh?: () => Promise<void>;
  /** Whoever goes back gets to the top first. */
  scrollsUpFirst?: boolean;
  children?: ReactNode;
}

/**
 * A page that scrolls as one: a header that goes, a bar that stays, and below it whatever is long:
 * `Rows`, or several `ScrollTab`s of which one is shown.
 */
export function ScrollPage({
  header,
  bar,
  onRefresh,
  scrollsUpFirst = false,
  children,
  ...props
}: ScrollPageProps) {
  const { scroll, area, firstChild } = useScrollArea(props);
  const viewport = useScrolled((page) => page.viewport, scroll);
  const barHeight = useScrolled((page) => page.bar, scroll);
  const canRefresh = useScrolled((page) => page.refresh !== undefined, scroll) || !!onRefresh;
  const [isRefreshing, refresh] = useRefresh(async () => (scroll.refresh ?? onRefresh)?.());

  const onHeaderLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height } = nativeEvent.layout;
    const growth = height - scroll.header;
    const isGone = scroll.header > 0 && scroll.offset >= scroll.header;
    scroll.update({ header: height });
    // What the user looks at stays where it is.
    if (isGone) scroll.moveAlong(growth);
  };

  return (
    <ScrollContext value={scroll}>
      {scrollsUpFirst && <ScrollUpFirst />}
      <ScrollView
        {...area}
        stickyHeaderIndices={[2]}
        refreshControl={
          <PullToRefresh
            isEnabled={canRefresh}
            isRefreshing={isRefreshing}
            onRefresh={() => void refresh()}
          />
        }
      >
        {firstChild}
        <View onLayout={onHeaderLayout}>{header}</View>
        <View onLayout={({ nativeEvent }) => scroll.update({ bar: nativeEvent.layout.height })}>
          {bar}
        </View>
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
    made.moveAlong = (growth) => page.moveAlong(growth);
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
      const { offset, viewport, content, header, bar } = page;
      own.update({ offset, viewport, content, header, bar });
    };
    follow();
    own.isShown = true;
    page.update({ refresh: () => own.refresh?.() ?? Promise.resolve() });
    const stop = page.subscribe(follow);
    return () => {
      stop();
      own.isShown = false;
      page.update({ refresh: undefined });
    };
  }, [isShown, own, page]);

  return (
    <ScrollContext value={own}>
      <View style={!isShown && styles.hidden}>{wasShown && children}</View>
    </ScrollContext>
  );
}

const styles = StyleSheet.create({ hidden: { display: "none" } });
