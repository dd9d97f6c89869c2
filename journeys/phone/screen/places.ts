export interface Point {
  x: number;
  y: number;
}

/** Where a view stands. */
export interface Frame extends Point {
  width: number;
  height: number;
}

export const start = { x: 0, y: 0 };
export const nowhere = { ...start, width: 0, height: 0 };

export const middleOf = ({ x, y, width, height }: Frame): Point => ({
  x: x + width / 2,
  y: y + height / 2,
});

export const isWithin = ({ x, y, width, height }: Frame, point: Point): boolean =>
  point.x >= x && point.x < x + width && point.y >= y && point.y < y + height;
