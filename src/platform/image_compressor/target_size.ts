export interface Size {
  width: number;
  height: number;
}

/** Gives the smallest size that still covers the wanted square. A picture is never enlarged. */
export function coveringSize({ width, height }: Size, side: number): Size {
  return scaled({ width, height }, Math.min(width, height) / side);
}

/** Gives the largest size that fits into the square. A picture is never enlarged. */
export function fittingSize({ width, height }: Size, side: number): Size {
  return scaled({ width, height }, Math.max(width, height) / side);
}

/** An iPhone's browser draws no picture that has more pixels than this square. */
const largestSide = 4096;

export function drawableSize({ width, height }: Size): Size {
  const factor = Math.max(1, Math.sqrt(width * height) / largestSide);
  return { width: Math.floor(width / factor), height: Math.floor(height / factor) };
}

function scaled({ width, height }: Size, reduction: number): Size {
  const factor = Math.max(1, reduction);
  return { width: Math.round(width / factor), height: Math.round(height / factor) };
}
