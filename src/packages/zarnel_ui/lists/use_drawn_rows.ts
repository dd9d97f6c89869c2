import {
  startTransition,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { useScreenSize } from "../screen_size";
import { rowAt, rowTops } from "../scrolling/row_window";
import { useScroll } from "../scrolling/scroll";
import { useTop } from "../scrolling/use_top";

export type Key = string | number;

/** A row that was never drawn counts as so high. */
const usualHeight = 72;

/**
 * Chooses the rows of a long list that are drawn: those around the screen. Learns their heights, and
 * scrolls along when something comes or goes before what the reader looks at.
 */
export function useDrawnRows(keys: readonly Key[]) {
  const scroll = useScroll();
  const { area, top = 0 } = useTop();
  const [heights, setHeights] = useState<ReadonlyMap<Key, number>>(new Map());
  const tops = rowTops(keys.length, (index) => heights.get(keys[index] as Key) ?? usualHeight);

  const [drawn, setDrawn] = useState(() => ({
    key: keys[0],
    first: 0,
    count: Math.ceil(scroll.viewport / usualHeight),
  }));
  // Rows that came before them don't move them.
  const found = drawn.key === undefined ? -1 : keys.indexOf(drawn.key);
  const first = found === -1 ? Math.min(drawn.first, Math.max(0, keys.length - 1)) : found;
  const last = Math.min(keys.length, first + drawn.count);

  /** The first row in sight, unless the list begins there. */
  const reader = useRef<{ key: Key; top: number }>(undefined);
  const asked = useRef({ first, last });
  // Rows are drawn so far beyond what is seen.
  const reach = useScreenSize().height;

  const follow = useEffectEvent(() => {
    const from = scroll.offset - (scroll.isReversed ? 0 : top);
    const to = from + scroll.viewport;
    const row = rowAt(tops, from);
    const key = keys[row];
    reader.current = from > 1 && key !== undefined ? { key, top: tops[row] as number } : undefined;

    const isDrawn = (margin: number) => {
      const { first, last } = asked.current;
      return (
        (first === 0 || (tops[first] as number) <= from - margin) &&
        (last >= keys.length || (tops[last] as number) >= to + margin)
      );
    };
    if (isDrawn(reach / 2)) return;
    const isInSight = !isDrawn(0);
    const next = rowAt(tops, from - reach);
    const count = rowAt(tops, to + reach) + 1 - next;
    asked.current = { first: next, last: next + count };
    const draw = () => setDrawn({ key: keys[next], first: next, count });
    if (isInSight) draw();
    else startTransition(draw);
  });

  const settle = useEffectEvent(() => {
    const rows = [...(area.current?.children ?? [])].slice(1, -1);
    if (scroll.isReversed) rows.reverse();
    const measured = rows.map((row, index): [Key, number] => [
      keys[first + index] as Key,
      row.getBoundingClientRect().height,
    ]);
    // A hidden page has no size.
    const isShown = measured.some(([, height]) => height > 0);
    if (isShown && measured.some(([key, height]) => heights.get(key) !== height)) {
      setHeights(new Map([...heights, ...measured]));
      return;
    }
    asked.current = { first, last };
    const row = reader.current ? keys.indexOf(reader.current.key) : -1;
    const growth = row === -1 ? 0 : (tops[row] as number) - (reader.current?.top ?? 0);
    if (Math.abs(growth) > 0.1) scroll.moveAlong(growth);
    follow();
    scroll.measure();
  });

  useLayoutEffect(() => settle());
  useEffect(() => scroll.subscribe(() => follow()), [scroll]);

  return {
    area,
    first,
    last,
    /** So much room do the rows take that aren't drawn. */
    before: tops[first] as number,
    after: (tops[keys.length] as number) - (tops[last] as number),
    /** Called by rows that change by themselves. */
    settle: () => settle(),
  };
}
