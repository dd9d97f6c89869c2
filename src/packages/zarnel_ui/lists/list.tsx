import { memo, type ReactNode } from "react";
import { View } from "react-native";
import { reversed } from "../scrolling/reversed";
import { useScroll } from "../scrolling/scroll";
import { type Key, useDrawnRows } from "./use_drawn_rows";

export interface ListProps<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => Key;
  /** Draws a row, of any height. It has to stay the same function while it draws the same. */
  renderItem: (item: Item) => ReactNode;
  /** Stands between two rows. */
  separator?: ReactNode;
}

/**
 * Rows of any height, within a page that scrolls: a `ScrollPage`, or a `ReversedPage`, where the first
 * one stands at the bottom. However long the list is, only the rows around the screen exist. What the
 * reader looks at stays where it is when rows come and go.
 */
export function List<Item>({ items, keyOf, renderItem, separator }: ListProps<Item>) {
  const { isReversed } = useScroll();
  const { area, first, last, before, after, settle } = useDrawnRows(items.map(keyOf));
  const rows = items
    .slice(first, last)
    .map((item, place) => (
      <Row
        key={keyOf(item)}
        item={item}
        render={renderItem as (item: unknown) => ReactNode}
        separator={first + place < items.length - 1 && separator}
        isReversed={isReversed}
      />
    ));
  const [above, below] = isReversed ? [after, before] : [before, after];
  return (
    <View ref={area} onLayout={settle} style={isReversed && reversed.rows}>
      <View style={{ height: above }} />
      {isReversed ? rows.reverse() : rows}
      <View style={{ height: below }} />
    </View>
  );
}

interface RowProps {
  item: unknown;
  render: (item: unknown) => ReactNode;
  separator: ReactNode;
  isReversed: boolean;
}

const Row = memo(function Row({ item, render, separator, isReversed }: RowProps) {
  return (
    <View style={isReversed && reversed.row}>
      {isReversed && separator}
      {render(item)}
      {!isReversed && separator}
    </View>
  );
});
