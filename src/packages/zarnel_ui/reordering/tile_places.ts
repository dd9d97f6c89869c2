export const columns = 3;

const clamp = (number: number, most: number) => Math.max(0, Math.min(number, most));

/** Gives the column and the row of a tile. */
export const cellOf = (index: number) => [index % columns, Math.floor(index / columns)] as const;

/** Which of `count` places a tile is held over that was moved by some tiles' widths and heights. */
export function placeAt(
  from: number,
  [right, down]: readonly [number, number],
  count: number,
): number {
  const [column, row] = cellOf(from);
  const over = clamp(column + Math.round(right), columns - 1) + columns * (row + Math.round(down));
  return clamp(over, count - 1);
}

/** Gives the place where a tile makes room while another one is taken from a place to another. */
export function placeWhile(index: number, from: number, to: number): number {
  if (index === from) return to;
  if (index > from && index <= to) return index - 1;
  if (index < from && index >= to) return index + 1;
  return index;
}
