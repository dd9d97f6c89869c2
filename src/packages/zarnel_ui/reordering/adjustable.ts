import { columns } from "./tile_places";

const places: Readonly<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowRight: 1,
  ArrowUp: -columns,
  ArrowDown: columns,
};

/** These props let arrow keys move a tile. The view lies over the tile, so that its ring is seen. */
export const adjustable = (moveBy: (places: number) => void): object => ({
  tabIndex: 0,
  style: { position: "absolute", inset: 0, zIndex: 1, pointerEvents: "none" },
  onKeyDown(event: { key: string; preventDefault(): void }) {
    const by = places[event.key];
    if (by === undefined) return;
    event.preventDefault();
    moveBy(by);
  },
});
