/** Gives where each row begins, and at last where they all end. */
export function rowTops(count: number, heightOf: (index: number) => number): readonly number[] {
  const tops = [0];
  for (let index = 0; index < count; index++) {
    tops.push((tops[index] as number) + heightOf(index));
  }
  return tops;
}

/** Gives the row at a height, and the first or last one for a height beyond them. */
export function rowAt(tops: readonly number[], height: number): number {
  let low = 0;
  let high = Math.max(0, tops.length - 2);
  while (low < high) {
    const middle = Math.ceil((low + high) / 2);
    if ((tops[middle] as number) <= height) low = middle;
    else high = middle - 1;
  }
  return low;
}
