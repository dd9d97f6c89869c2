import { Children, type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import { AnimatedView } from "../motion/keyframes";
import { useReducedMotion } from "../motion/use_reduced_motion";
import { adjustable } from "./adjustable";
import { cellOf, placeAt, placeWhile } from "./tile_places";
import { useHeldDrag } from "./use_held_drag";

interface ReorderableTilesProps<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => string | number;
  renderItem: (item: Item) => ReactNode;
  /** Tells screen readers what each of them is. */
  label: string;
  /** These tiles stay behind the others. */
  children?: ReactNode;
  onReorder: (from: number, to: number) => void;
}

interface Move {
  from: number;
  to: number;
  /** The finger has taken the tile so far. */
  x: number;
  y: number;
  /** The width and height of a tile, with the gap to the next one. */
  side: number;
  isDropped: boolean;
  /** The motion began in this order. Another one ends it. */
  order: string;
}

const moveMs = 200;

/**
 * Square tiles, three in a row. One that is held for a moment can be taken to another place, and the
 * others make room. For keyboards and screen readers the place is a value that goes up and down.
 */
export function ReorderableTiles<Item>({
  items,
  keyOf,
  renderItem,
  label,
  children,
  onReorder,
}: ReorderableTilesProps<Item>) {
  const order = items.map(keyOf).join();
  const [lastMove, setMove] = useState<Move>();
  const move = lastMove?.order === order ? lastMove : undefined;
  if (lastMove && !move) setMove(undefined); // The same order may come back later.

  const finish = useEffectEvent(() => {
    if (move && move.from !== move.to) onReorder(move.from, move.to);
  });
  const isDropped = move?.isDropped ?? false;
  useEffect(() => {
    if (!isDropped) return undefined;
    const landing = setTimeout(() => finish(), moveMs);
    // Whoever holds the order may have left it as it was.
    const end = setTimeout(() => setMove(undefined), 2 * moveMs);
    return () => {
      clearTimeout(landing);
      clearTimeout(end);
    };
  }, [isDropped]);

  return (
    <View style={styles.tiles}>
      {items.map((item, index) => (
        <Tile
          key={keyOf(item)}
          index={index}
          count={items.length}
          label={label}
          move={move}
          onLift={(side) => {
            if (!move)
              setMove({ from: index, to: index, x: 0, y: 0, side, isDropped: false, order });
          }}
          // The finger can be ahead of what was drawn last.
          onMove={(x, y) =>
            setMove((last) => {
              if (last?.from !== index || last.isDropped) return last;
              const to = placeAt(index, [x / last.side, y / last.side], items.length);
              return { ...last, x, y, to };
            })
          }
          onDrop={() =>
            setMove((last) => (last?.from === index ? { ...last, isDropped: true } : last))
          }
          onReorder={onReorder}
        >
          {renderItem(item)}
        </Tile>
      ))}
      {Children.map(children, (tile) => (
        <View style={styles.tile}>{tile}</View>
      ))}
    </View>
  );
}

interface TileProps {
  index: number;
  count: number;
  label: string;
  move: Move | undefined;
  onLift: (side: number) => void;
  onMove: (x: number, y: number) => void;
  onDrop: () => void;
  onReorder: (from: number, to: number) => void;
  children: ReactNode;
}

function Tile({
  index,
  count,
  label,
  move,
  onLift,
  onMove,
  onDrop,
  onReorder,
  children,
}: TileProps) {
  const view = useRef<View>(null);
  const drag = useHeldDrag(view, {
    onLift: () => onLift(view.current?.getBoundingClientRect().width ?? 0),
    onMove,
    onDrop,
  });
  const isReduced = useReducedMotion();
  const isHeld = move?.from === index && !move.isDropped;
  const moveBy = (places: number) => {
    const to = index + places;
    if (to >= 0 && to < count) onReorder(index, to);
  };
  return (
    <AnimatedView
      {...drag}
      ref={view}
      style={[
        styles.tile,
        move && styleWhile(move, index),
        move && !isHeld && !isReduced && styles.sliding,
      ]}
    >
      {count > 1 && (
        <View
          role="slider"
          aria-label={label}
          aria-valuemin={1}
          aria-valuemax={count}
          aria-valuenow={index + 1}
          {...adjustable(moveBy)}
        />
      )}
      {children}
    </AnimatedView>
  );
}

function styleWhile(move: Move, index: number): ViewStyle {
  if (move.from === index && !move.isDropped) {
    const { x, y } = move;
    return { zIndex: 1, transform: [{ translateX: x }, { translateY: y }, { scale: 1.05 }] };
  }
  const [column, row] = cellOf(index);
  const [newColumn, newRow] = cellOf(placeWhile(index, move.from, move.to));
  return {
    zIndex: move.from === index ? 1 : 0,
    transform: [
      { translateX: (newColumn - column) * move.side },
      { translateY: (newRow - row) * move.side },
      { scale: 1 },
    ],
  };
}

const gap = 6;

const styles = StyleSheet.create({
  tiles: { flexDirection: "row", flexWrap: "wrap", margin: -gap / 2 },
  tile: { width: "33.33%", aspectRatio: 1, padding: gap / 2 },
  sliding: { transitionProperty: "transform", transitionDuration: `${moveMs}ms` } as ViewStyle,
});
