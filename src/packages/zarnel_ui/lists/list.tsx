import { FlashList, type FlashListRef } from "@shopify/flash-list";
import { Fragment, type ReactElement, useMemo, useRef } from "react";
import type { ScrollViewProps, ViewStyle } from "react-native";
import { useScreenSize } from "../screen_size";
import { PullToRefresh } from "./pull_to_refresh";
import { useNearEnd } from "./use_near_end";
import { useRefresh } from "./use_refresh";

export interface ListProps<Item>
  extends Omit<ScrollViewProps, "children" | "style" | "horizontal" | "refreshControl"> {
  items: readonly Item[];
  keyOf: (item: Item, index: number) => string | number;
  renderItem: (item: Item, index: number) => ReactElement;
  header?: ReactElement;
  footer?: ReactElement;
  /** Stands between two rows. */
  separator?: ReactElement;
  /** Shows instead of rows when there are none. */
  empty?: ReactElement;
  /** The first item stands at the bottom, as in a chat, and the list grows at the top. */
  isReversed?: boolean;
  /** Indices of rows that stay at the top while those after them scroll. */
  stickyRows?: number[];
  /** The end is near, or everything is in sight. Comes again with each step of scrolling. */
  onNearEnd?: () => void;
  /** Makes the list refresh when it is pulled down. */
  onRefresh?: () => Promise<unknown>;
  style?: ViewStyle;
}

/**
 * A list that scrolls by itself, as in a chat. It fills the room that it is given, which must have an
 * end. What scrolls along with the rest of its page are `Rows`.
 */
export function List<Item>({
  items,
  keyOf,
  renderItem,
  header,
  footer,
  separator,
  empty,
  isReversed = false,
  stickyRows,
  onNearEnd,
  onRefresh,
  ...scrollView
}: ListProps<Item>) {
  const { height } = useScreenSize();
  const list = useRef<FlashListRef<Item>>(null);
  const nearEnd = useNearEnd({
    items,
    isReversed,
    onNearEnd,
    offset: () => list.current?.getAbsoluteLastScrollOffset() ?? 0,
    ...scrollView,
  });
  const [isRefreshing, refresh] = useRefresh(onRefresh);
  const rows = useMemo(() => (isReversed ? [...items].reverse() : items), [items, isReversed]);
  const placeOf = (index: number) => (isReversed ? items.length - 1 - index : index);

  return (
    <FlashList
      overScrollMode="never"
      keyboardShouldPersistTaps="handled"
      {...scrollView}
      {...nearEnd}
      // Without a pace the browser tells only where scrolling begins and ends.
      scrollEventThrottle={16}
      ref={list}
      data={rows}
      keyExtractor={(item, index) => String(keyOf(item, placeOf(index)))}
      renderItem={({ item, index }) => {
        const place = placeOf(index);
        // A row that leaves is used again for the next one, but its state isn't.
        return <Fragment key={keyOf(item, place)}>{renderItem(item, place)}</Fragment>;
      }}
      ListHeaderComponent={isReversed ? footer : header}
      ListFooterComponent={isReversed ? header : footer}
      ListEmptyComponent={empty}
      ItemSeparatorComponent={separator && (() => separator)}
      stickyHeaderIndices={stickyRows}
      drawDistance={height}
      maintainVisibleContentPosition={
        isReversed
          ? { startRenderingFromBottom: true, autoscrollToBottomThreshold: 0.1 }
          : undefined
      }
      refreshControl={refresh && <PullToRefresh isRefreshing={isRefreshing} onRefresh={refresh} />}
    />
  );
}
