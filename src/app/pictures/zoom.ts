import type { PictureSize } from "@/app/common/pictures/network_picture_props";

/** How a picture stands in its room: its scale is 1 when it fits in, and it is moved from the middle. */
export interface Zoom {
  readonly scale: number;
  readonly x: number;
  readonly y: number;
}

interface Point {
  readonly x: number;
  readonly y: number;
}

export const fitted: Zoom = { scale: 1, x: 0, y: 0 };

export function fitInto(picture: PictureSize, room: PictureSize): PictureSize {
  "worklet";
  const scale = Math.min(room.width / picture.width, room.height / picture.height);
  return { width: picture.width * scale, height: picture.height * scale };
}

/** The scale at which a fitted picture leaves nothing of its room empty. */
export function coveringScale(picture: PictureSize, room: PictureSize): number {
  "worklet";
  return Math.max(room.width / picture.width, room.height / picture.height);
}

/** How far the picture can be moved to either side before its edge comes in. */
export function reach(size: number, room: number, scale: number): number {
  "worklet";
  return Math.max(0, (size * scale - room) / 2);
}

/** The nearest zoom that leaves no needless gap beside a fitted picture. */
export function within(zoom: Zoom, picture: PictureSize, room: PictureSize): Zoom {
  "worklet";
  const scale = Math.min(2 * coveringScale(picture, room), Math.max(1, zoom.scale));
  const x = reach(picture.width, room.width, scale);
  const y = reach(picture.height, room.height, scale);
  return {
    scale,
    x: Math.min(x, Math.max(-x, zoom.x)),
    y: Math.min(y, Math.max(-y, zoom.y)),
  };
}

/**
 * Another scale, with what was seen at `from` now at `to`. Both are measured from the middle of the
 * room.
 */
export function zoomAt(zoom: Zoom, scale: number, from: Point, to: Point = from): Zoom {
  "worklet";
  const growth = scale / zoom.scale;
  return {
    scale,
    x: to.x - (from.x - zoom.x) * growth,
    y: to.y - (from.y - zoom.y) * growth,
  };
}
