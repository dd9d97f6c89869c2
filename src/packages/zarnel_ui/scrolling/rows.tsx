import { memo, type ReactNode, useDeferredValue, useState } from "react";
import { type LayoutChangeEvent, StyleSheet, View, type ViewStyle } from "react-native";
import { rowAt, rowTops } from "./row_window";
import { useScroll, useScrolled } from "./scroll";
import { useTop } from "./use_top";

interface RowsProps<Item> {
  items: readonly Item[];
  rowHeight: number;
  /** Given where rows differ. A row of "measured" height may have any. */
  heightOf?: (index: number) => number | "measured";
  /** Draws a row. It has to stay the same function while it draws the same. */
  render: (item: Item, index: number) => ReactNode;
}

/**
 * A long list within a scrolling page. Only the rows on screen exist, and those of a screen above and
 * below. A row that scrolls out of these becomes the next one that comes in, so what it shows must
 * follow from its item alone.
 */
export function Rows<Item>({ items, rowHeight, heightOf, render }: RowsProps<Item>) {
  const scroll = useScroll();
  const [measured, setMeasured] = useState<Readonly<Record<number, number>>>({});
  const tops = rowTops(items.length, (index) => {
    const height = heightOf?.(index) ?? rowHeight;
    return height === "measured" ? (measured[index] ?? rowHeight) : height;
  });
  const { area, top } = useTop();

  // The rows that are seen come first, the others when those are drawn.
  const screensAround = useDeferredValue(1, 0);
  const viewport = useScrolled((page) => page.viewport);
  const slots = Math.ceil((3 * viewport) / rowHeight) + 1;
  const count = screensAround ? slots : Math.ceil(viewport / rowHeight) + 1;
  const wanted = useScrolled(({ offset }) => {
    const from = rowAt(tops, offset - (top ?? offset) - screensAround * viewport);
    return Math.max(0, Math.min(from, items.length - count));
  }, scroll);
  // The next rows are drawn between the frames, unless the page runs ahead of them.
  const drawn = useDeferredValue(wanted);
  const isInSight = Math.abs(wanted - drawn) * rowHeight < viewport / 2;
  const first = isInSight ? Math.min(drawn, Math.max(0, items.length - count)) : wanted;

  const measure = (index: number, height: number) => {
    if (measured[index] !== height) setMeasured((heights) => ({ ...heights, [index]: height }));
  };

  return (
    <View ref={area} style={[styles.area, { height: tops[items.length] }]}>
      {items.slice(first, first + count).map((item, position) => {
        const index = first + position;
        const height = heightOf?.(index) ?? rowHeight;
        const isMeasured = height === "measured";
        return (
          <Row
            key={height === rowHeight ? index % slots : `own ${index}`}
            item={item}
            index={index}
            top={tops[index] as number}
            height={isMeasured ? undefined : height}
            onMeasured={isMeasured ? measure : undefined}
            render={render as (item: unknown, index: number) => ReactNode}
          />
        );
      })}
    </View>
  );
}

interface RowProps {
  item: unknown;
  index: number;
  top: number;
  height: number | undefined;
  onMeasured: ((index: number, height: number) => void) | undefined;
  render: (item: unknown, index: number) => ReactNode;
}

const Row = memo(function Row({ item, index, top, height, onMeasured, render }: RowProps) {
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    onMeasured?.(index, nativeEvent.layout.height);
  return (
    <View onLayout={onMeasured && onLayout} style={[styles.row, { top, height }]}>
      {render(item, index)}
    </View>
  );
});

const styles = StyleSheet.create({
  area: { width: "100%" },
  row: { position: "absolute", left: 0, right: 0, contain: "layout paint" } as ViewStyle,
});
