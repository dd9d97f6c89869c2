import { expect, it } from "vitest";
import { fitInto, within, zoomAt } from "./zoom";

const room = { width: 400, height: 800 };
const picture = fitInto({ width: 1200, height: 900 }, room);

it("keeps the picture over its room", () => {
  expect(picture).toEqual({ width: 400, height: 300 });
  expect(within({ scale: 0.5, x: 30, y: 30 }, picture, room)).toEqual({ scale: 1, x: 0, y: 0 });
  // Twice as wide as the room, but still lower than it.
  expect(within({ scale: 2, x: 999, y: 50 }, picture, room)).toEqual({ scale: 2, x: 200, y: 0 });
  expect(within({ scale: 99, x: 0, y: 0 }, picture, room).scale).toBeCloseTo((2 * 800) / 300);
});

it("keeps the point between the fingers where it is", () => {
  const once = zoomAt({ scale: 1, x: 0, y: 0 }, 2, { x: 100, y: -50 });
  expect(once).toEqual({ scale: 2, x: -100, y: 50 });
  expect(zoomAt(once, 1, { x: 100, y: -50 })).toEqual({ scale: 1, x: 0, y: 0 });
});
